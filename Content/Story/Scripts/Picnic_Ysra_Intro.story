background town-square-night
music story-merry
character Ysra at=centre
- By the fountain lies a cloth with stars on it. In the middle stands a pot of soup. Ysra is gazing into it the way others gaze at the sea.
Ysra: It is written that we eat now. Sit down.
choice "What else is written?" goto=Else
choice "It smells of leeks." goto=Smell

label Else
Ysra (Worried): Leeks.
goto Soup

label Smell
Ysra (Surprised): Leeks! So it was revealed to me.
goto Soup

label Soup
character Ysra face=Idle
- She ladles it out. There are two bowls, and three spoons.
You: Why three?
Ysra: One will fall.
- You hold on to yours very firmly. For quite a while it goes well. Then a moth comes.
- Clatter.
Ysra (Happy): Forgive me. I do so like being right.
Ysra: I shall tell you what the stars told me. Later I shall ask. A cup of tea for each question.
You: But you know all the answers.
Ysra (Happy): Yes. Be right all the same. It does me good.
