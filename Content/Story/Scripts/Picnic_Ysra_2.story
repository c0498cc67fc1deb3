background town-square-night
music story-merry
character Ysra at=centre
- Tonight it's pea soup. Ysra greets it like an old colleague.
Ysra: Would you like to hear my first prophecy?
choice "Was it terrible?" goto=Terrible
choice "Was there soup in it?" goto=Soup

label Terrible
Ysra: For the sausage.
goto Noon

label Soup
Ysra: A sausage. I was still young.
goto Noon

label Noon
Ysra: I was five, and I saw it quite clearly. At noon the cat would come in by the window and take the sausage.
You: And you warned everybody.
- She stirs. The soup goes round twice.
Ysra (Blush): I opened the window.
choice "You were on the cat's side." goto=Side
choice "Then it came true because of you." goto=True

label Side
Ysra (Happy): She had kittens. We had another sausage.
goto Bowl

label True
Ysra (Worried): The College has been discussing that for forty-four years.
goto Bowl

label Bowl
- Somebody has put a little bowl behind the fountain. Something purrs there. Ysra doesn't look.
You: Who's that for?
Ysra (Happy): I have no idea. It took me some effort.
set G_Quiz_Score = G_Quiz_Score + 20
