background forest-path
music story-merry
screen DateQuiz
character Blair at=centre
goto Next

label Question1
Blair: The password?
choice "Swordfish" goto=Incorrect_1
choice "Tea" goto=Correct_1
choice "Please" goto=Incorrect_1
label Correct_1
gosub Won
Blair (Happy): You may pass.
goto Next
label Incorrect_1
gosub Lost
Blair: Tea. You're holding it.
goto Next

label Question2
Blair: How many royal picnics?
choice "Eleven" goto=Correct_2
choice "Fifty" goto=Incorrect_2
choice "One" goto=Incorrect_2
label Correct_2
gosub Won
Blair (Worried): And not one crumb.
goto Next
label Incorrect_2
gosub Lost
Blair (Blush): Eleven. This one's my first.
goto Next

label Question3
Blair: Why twenty-two eggs?
choice "You like hens" goto=Incorrect_3
choice "They were cheap" goto=Incorrect_3
choice "In case of siege" goto=Correct_3
label Correct_3
gosub Won
Blair (Happy): Nineteen left.
goto Next
label Incorrect_3
gosub Lost
Blair: In case of siege. Have one.
goto Next

label Question4
Blair: What cuts my cheese?
choice "Your sword" goto=Correct_4
choice "A cheese knife" goto=Incorrect_4
choice "Patience" goto=Incorrect_4
label Correct_4
gosub Won
Blair: It's had worse jobs.
goto Next
label Incorrect_4
gosub Lost
Blair: My sword. It likes cheese.
goto Next

label Question5
Blair: What did the wasp do?
choice "It stung you" goto=Incorrect_5
choice "It left" goto=Correct_5
choice "It had an egg" goto=Incorrect_5
label Correct_5
gosub Won
Blair: Clever wasp.
goto Next
label Incorrect_5
gosub Lost
Blair: It left. Most of them do.
goto Next

label Question6
Blair: Notice anything? About the blanket?
choice "It's upside down" goto=Incorrect_6
choice "It's a flag" goto=Incorrect_6
choice "It's been ironed" goto=Correct_6
label Correct_6
gosub Won
Blair (Blush): Both sides.
goto Next
label Incorrect_6
gosub Lost
Blair (Worried): Ironed. It took all morning.
goto Next

label Question7
Blair: You forget something. What then?
choice "You say it again" goto=Correct_7
choice "You arrest me" goto=Incorrect_7
choice "I do press-ups" goto=Incorrect_7
label Correct_7
gosub Won
Blair (Happy): I promised.
goto Next
label Incorrect_7
gosub Lost
Blair (Happy): I say it again. See?
goto Next

label Question8
if G_Stories_Told < 1 goto Untold
Blair: Who crossed my bridge?
choice "An army" goto=Incorrect_8
choice "A snail" goto=Correct_8
choice "The king" goto=Incorrect_8
label Correct_8
gosub Won
Blair (Happy): No papers. Honest eyes.
goto Next
label Incorrect_8
gosub Lost
Blair: A snail. In two years.
goto Next

label Question9
if G_Stories_Told < 1 goto Untold
Blair: Where was the snail going?
choice "Home" goto=Incorrect_9
choice "To a wedding" goto=Incorrect_9
choice "East" goto=Correct_9
label Correct_9
gosub Won
Blair: Probably still is.
goto Next
label Incorrect_9
gosub Lost
Blair: East. Very determined.
goto Next

label Question10
if G_Stories_Told < 1 goto Untold
Blair: It rained. Where was my shield?
choice "Over the snail" goto=Correct_10
choice "Over you" goto=Incorrect_10
choice "At the smith's" goto=Incorrect_10
label Correct_10
gosub Won
Blair (Blush): It had no hat.
goto Next
label Incorrect_10
gosub Lost
Blair (Worried): Over the snail. Snails like rain. Nobody told me.
goto Next

label Question11
if G_Stories_Told < 2 goto Untold
Blair: The snowman. Until when?
choice "Until lunch" goto=Incorrect_11
choice "Until April" goto=Correct_11
choice "Until it rained" goto=Incorrect_11
label Correct_11
gosub Won
Blair: The hat held out longest.
goto Next
label Incorrect_11
gosub Lost
Blair: April. Then he was a puddle.
goto Next

label Question12
if G_Stories_Told < 2 goto Untold
Blair: Who tried to relieve me?
choice "The boy" goto=Incorrect_12
choice "The mayor" goto=Incorrect_12
choice "A dog" goto=Correct_12
label Correct_12
gosub Won
Blair: One minute. Then a cat came.
goto Next
label Incorrect_12
gosub Lost
Blair: A dog. No discipline.
goto Next

label Question13
if G_Stories_Told < 2 goto Untold
Blair: What did the boy give me?
choice "The carrot" goto=Correct_13
choice "The hat" goto=Incorrect_13
choice "A cold" goto=Incorrect_13
label Correct_13
gosub Won
Blair (Happy): It was delicious.
goto Next
label Incorrect_13
gosub Lost
Blair: The carrot. Best medal ever.
goto Next

label Question14
if G_Stories_Told < 3 goto Untold
Blair: Who lives in my helmet?
choice "A mouse" goto=Incorrect_14
choice "A crow" goto=Incorrect_14
choice "A robin" goto=Correct_14
label Correct_14
gosub Won
Blair (Happy): The rent is one song.
goto Next
label Incorrect_14
gosub Lost
Blair: A robin. Please whisper.
goto Next

label Question15
if G_Stories_Told < 3 goto Untold
Blair: Guarding the nest. Whose order?
choice "The king's" goto=Incorrect_15
choice "Nobody's" goto=Correct_15
choice "The robin's" goto=Incorrect_15
label Correct_15
gosub Won
Blair (Blush): I just wanted to.
goto Next
label Incorrect_15
gosub Lost
Blair (Blush): Nobody's. That was new.
goto Next

label Question16
if G_Stories_Told < 3 goto Untold
Blair: What did I hold on to?
choice "My sleeve" goto=Correct_16
choice "Your sword" goto=Incorrect_16
choice "The branch" goto=Incorrect_16
label Correct_16
gosub Won
Blair (Blush): It's a good sleeve.
goto Next
label Incorrect_16
gosub Lost
Blair (Blush): Your sleeve. Not the sword.
goto Next

; What is asked next is settled before anything is paid: whoever leaves now isn't asked the same again.
label Won
draw G_TargetQuestion from=Question
set G_Quiz_Energy = G_Quiz_Energy - 1
set G_Quiz_Score = G_Quiz_Score + 10
sound EnergyBarFill
return

label Lost
draw G_TargetQuestion from=Question
set G_Quiz_Energy = G_Quiz_Energy - 1
return

label Next
if G_Quiz_Energy < 1 goto NoTea
goto {G_TargetQuestion}

; She only asks about what she has told.
label Untold
draw G_TargetQuestion from=Question
goto Next

label NoTea
Blair (Worried): My cup is empty. I'll wait here.
choice "I've brought more." goto=Next if="G_Quiz_Energy > 0"
choice "I'll see to the kettle."
leave
