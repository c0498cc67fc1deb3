background town-square-night
music story-tender
character Ysra at=centre
- Ysra has brought two cushions and a very small hourglass.
Ysra: At midnight a star will fall. To the left of the chimney.
choice "Do you always know beforehand?" goto=Always
choice "Make a wish, then." goto=Wish

label Always
Ysra (Worried): Always. I have never in my life cried “Oh!”
goto Wait

label Wish
Ysra (Worried): I should like to cry “Oh!”, just once. But I always know beforehand.
goto Wait

label Wait
character Ysra face=Idle
- The sand runs. You both look to the left of the chimney. Just before midnight you notice how quiet it is beside you.
choice "Look at her" goto=Look
choice "Go on looking at the sky" goto=Sky

label Look
- She isn't looking at the sky. She's looking at you. Beside the chimney something bright goes by, and nobody sees it.
goto Oh

label Sky
- The star is long and green and makes no sound. You turn to her. She isn't looking at the sky. She's looking at you.
goto Oh

label Oh
Ysra (Surprised): Oh!
You: What is it?
Ysra (Blush): I missed it.
- She says it like somebody who has been given a present.
spawn Hearts
Ysra (Happy): I had forty-nine years to see this coming. I must have been busy with the soup.
set G_Quiz_Score = G_Quiz_Score + 20
