background forest-path
music story-merry
character Blair at=centre
Blair: Two years. One bridge.
choice "Did many people come?" goto=Many
choice "Where did it lead?" goto=Lead

label Many
Blair: No.
goto Snail

label Lead
Blair: To the other side.
goto Snail

label Snail
- She thinks about it for as long as an egg takes.
Blair: One snail. Eastwards.
- It took four days. On the first, Blair asked for its papers. On the second it rained, and she held her shield over it.
choice "And on the third?" goto=Third
choice "Did it say thank you?" goto=Thanks

label Third
Blair (Blush): We talked.
goto Fourth

label Thanks
Blair (Happy): It waved. Both eyes.
goto Fourth

label Fourth
Blair (Worried): On the fourth I saluted.
- Her report for those two years fits on one sheet. “Bridge: quiet. Snail: very polite.”
choice "Perhaps it'll come back." goto=Back
choice "I'd have come by every day." goto=Every

label Back
Blair (Happy): Any year now.
set G_Quiz_Score = G_Quiz_Score + 20
stop

label Every
Blair (Blush): Papers.
- You haven't got any. She lets you through.
set G_Quiz_Score = G_Quiz_Score + 20
