background forest-path
music story-merry
character Blair at=centre
- By the forest path lies a blanket. It has been ironed. Beside it stands a knight, guarding it.
Blair: Halt. Password.
choice "Tea?" goto=Tea
choice "It's me." goto=Me

label Tea
Blair (Happy): Correct. It's always tea.
goto Sit

label Me
Blair: I know. Password.
You: Tea?
Blair (Happy): It's always tea.
goto Sit

label Sit
- You sit down. She doesn't.
Blair (Worried): I've guarded eleven royal picnics.
Blair (Worried): Never been to one.
choice "You bend in the middle." goto=Bend
choice "Sit down. I'll stand guard." goto=Guard

label Bend
- It takes a while. It sounds like a cutlery drawer that doesn't want to wake anybody.
goto Basket

label Guard
Blair: Back straight. Look bored.
- Then she sits down, very slowly, without taking her eyes off you.
goto Basket

label Basket
- In the basket there's bread, a cheese, and twenty-two boiled eggs.
You: Twenty-two?
Blair: In case of siege.
- She cuts the cheese with her sword. All the pieces are the same size. A wasp comes by. Blair looks at it. The wasp leaves.
Blair: I tell you things. Then I ask. One cup each.
You: And if I've forgotten?
Blair (Happy): I'll say it again. I promise.
