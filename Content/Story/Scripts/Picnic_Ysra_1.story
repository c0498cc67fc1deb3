background town-square-night
music story-merry
character Ysra at=centre
- The stars are out. Ysra points at them with a spoon.
Ysra: There. The Great Ladle. And beside it, the Small Ladle.
choice "Aren't those bears?" goto=Bears
choice "And the crooked one?" goto=Crooked

label Bears
Ysra: The College says bears. The College has never cooked.
goto Lid

label Crooked
Ysra (Happy): You have an eye for it.
goto Lid

label Lid
Ysra: Over the town hall you see the Lid. When it is crooked, somebody's milk is boiling over.
- You both look up. It's very crooked. Two streets away somebody screams.
You: Did you think up all those names yourself?
Ysra (Worried): I was nine. I was supposed to learn the old ones. And I was hungry.
- She looks for a long time at a small star that stands all by itself.
choice "What's that one called?" goto=Called
choice "That one looks like a crumb." goto=Crumb

label Called
Ysra: It has no name. By then supper was ready.
You: It looks like a crumb.
goto Write

label Crumb
Ysra (Surprised): It has been waiting forty years for somebody to notice.
goto Write

label Write
- From tonight it is called the Crumb. Ysra writes it down, in very beautiful letters.
set G_Quiz_Score = G_Quiz_Score + 20
