background forest-path
music story-tender
character Blair at=centre
- On a branch beside the path hangs a helmet. Blair is standing in front of it, talking more quietly than usual. So you hear nothing at all.
Blair: Shh. Somebody lives there.
choice "In your helmet?" goto=Helmet
choice "Look inside, very slowly" goto=Look

label Helmet
Blair: It was only hanging there.
goto Robin

label Look
- Something looks back. It's brown and red, and it hadn't expected you.
goto Robin

label Robin
Blair: A robin. Four eggs.
You: How long have you been standing here?
Blair: Since the first egg.
- On the other side of the path sits a crow. Since the first egg, too.
Blair (Worried): Nobody ordered it.
choice "Then why are you doing it?" goto=Why
choice "Stand beside her" goto=Stand

label Why
- She looks at the helmet for a long time.
goto Wanted

label Stand
- You stand there, back straight, and look bored. The crow sighs.
goto Wanted

label Wanted
Blair (Blush): I just wanted to.
character Blair face=Surprised
- In the helmet something goes tick. Then again. Blair once held a gate against forty men. Now she takes hold of your sleeve.
Blair (Surprised): What do I do?
You: Nothing. They do it all themselves.
- By evening there are four beaks. The crow has gone home. Your sleeve is still occupied.
spawn Hearts
Blair (Happy): All quiet.
- It's incredibly loud.
set G_Quiz_Score = G_Quiz_Score + 20
