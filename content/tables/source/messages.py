"""What ../texts has written for the server: messages, hints, tips, names, news and mails."""
import json

from kit import LANGUAGES, CONTENT, row, sprite, text, write_answer, written

messages = written("messages")
written_rows = json.loads((CONTENT / "texts/server.json").read_text())
for told in (messages, written("server")):
    for id, (_, en, zh) in told.items():
        text(id, en, zh)


def rows(record, name):
    return [row(record, **r) for r in written_rows[name]]


def build():
    table = [row("t_string_table", err_code=int(code), err_key=key, err_msg=f"<{key}>") for key, (code, _, _) in messages.items()]
    words = rows("t_bad_words_utf", "bad_words_utf")
    write_answer("GetStringTableHandler", string_table=table, bad_words_utf=words)
    write_answer("GetStaticMessageHandler", string_table=table, bad_words_utf=words, system_messages=rows("t_system_message", "system_messages"),
                 game_messages=rows("t_system_message", "game_messages"),
                 tips_def_data=[row("t_tips_def_data", **t | {"icon": sprite("tip", f"{t['group_id']}.{t['type_id']}")}) for t in written_rows["tips_def_data"]],
                 push_message=rows("t_push_message", "push_message"))
    write_answer("GetGameTipsHandler", game_tips=rows("t_game_tips", "game_tips"))
    write_answer("GetEscortTipsHandler", escort_tips=rows("t_escort_tips", "escort_tips"))
    write_answer("GetSystemMarqueeListHandler", system_marquee_list=[])
    news = written_rows["news"]
    write_answer("GetNewsResponse", rows=[row("t_announce_list", **n) for n in news["rows"]],
                 rows_des=[row("t_announce_description", **d) for d in news["rows_des"]],
                 rows_country=[row("t_announce_country", **c) for c in news["rows_country"]])
    for country in LANGUAGES:
        told = {d["_sn"]: d for d in news["rows_des"] if d["_c"] == country}
        write_answer("GetAnnounceListHandler", f"GetAnnounceListHandler.{country}", announce_list=[
            row("t_announce_list", **n | {"announce_title": told[n["sn"]]["_val"], "announce_content": told[n["sn"]]["_des"]}) for n in news["rows"]])
        write_answer("RandomUsernameHandler", f"RandomUsernameHandler.{country}",
                     username_array=[row("t_username", **n) for n in written_rows["username_array"][country]])


def languages():
    """Last of all: every text that the other pages have asked for."""
    for country in LANGUAGES:
        write_answer("GetMultilanguageTable", f"GetMultilanguageTable.{country}", **text.answer(country))
