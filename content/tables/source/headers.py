"""What the game's headers declare: records with their fields, answers, enums, classes and the names of all members.

The headers are not written yet. Until they are, no table can be made or proved anew; the made ones stand as they are.
"""
import sys

RECORDS, OPERATIONS, ENUMS, CLASSES, MEMBERS = {}, {}, {}, set(), set()

if not RECORDS:
    sys.exit("The game's headers declare no records yet: tables can be neither made nor proved.")
