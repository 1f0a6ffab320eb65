/*
 * Holds the gate of UI events closed for an object's lifetime.
 */
#include "game/net/MyWebRequest.h"

#include "engine/ui/UITapArea.h"

TapGate::TapGate() { UIEvents::CloseGate(); }
TapGate::~TapGate() { UIEvents::OpenGate(); }
