background forest-path
music story-merry
- Today there's egg. There'll be egg for some time yet.
character Blair at=centre
Blair: A boy asked me once. “Will you guard my snowman?”
choice "And you said yes." goto=Yes
choice "For how long?" goto=Long

label Yes
Blair: I promised.
goto Stood

label Long
Blair (Worried): He didn't say.
goto Stood

label Stood
- She stood there until April. Towards the end she was guarding a hat, a carrot and a puddle.
You: Did nobody relieve you?
Blair: A dog tried.
- Then the boy came back. He looked at the puddle, and at her, and asked whether it had been bad.
choice "What did you say?" goto=Say
choice "Pour her some tea" goto=Pour

label Pour
- She takes the cup in both hands.
goto Say

label Say
Blair: “He wasn't alone.”
- For a moment even the forest has nothing to add.
Blair (Happy): He gave me the carrot.
choice "Do you still have it?" goto=Still
choice "What a medal." goto=Medal

label Still
Blair (Blush): It was a good soup.
set G_Quiz_Score = G_Quiz_Score + 20
stop

label Medal
Blair (Blush): The best I ever ate.
set G_Quiz_Score = G_Quiz_Score + 20
