#!/bin/sh
# Puts Copper Kettle into your menu. Start it again after you have moved the folder.
set -e
here=$(cd "$(dirname "$0")" && pwd)
data=${XDG_DATA_HOME:-$HOME/.local/share}
mkdir -p "$data/applications" "$data/icons/hicolor/256x256/apps"
cp "$here/app/icon.png" "$data/icons/hicolor/256x256/apps/copper-kettle.png"
# Menus read some characters of a path as something else, and look for a program by its raw name: "%%" is none, so a shell starts it.
start=$(printf '%s' "$here/CopperKettle" | sed -e 's/\\/\\\\\\\\/g' -e 's/["`$]/\\\\&/g' -e 's/%/%%/g')
shell='sh -c "exec \\"\\$0\\""'
# Named as the window names itself: so docks and task bars know whose icon it bears.
cat >"$data/applications/com.copperkettle.shop.desktop" <<END
[Desktop Entry]
Type=Application
Name=Copper Kettle
Comment=Run a craft shop in a small fantasy town
Comment[de]=Führe einen Handwerksladen in einer kleinen Stadt
Exec=$shell "$start"
Icon=copper-kettle
Categories=Game;Simulation;
END
echo "Copper Kettle is in your menu now."
