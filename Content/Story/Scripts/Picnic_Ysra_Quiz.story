background town-square-night
music story-merry
screen DateQuiz
character Ysra at=centre
goto Next

label Question1
Ysra: It was revealed to me. What was in our first soup?
choice "Pumpkin" goto=Incorrect_1
choice "Leeks" goto=Correct_1
choice "A shoe" goto=Incorrect_1
label Correct_1
gosub Won
Ysra (Happy): So it is written. On the shopping list.
goto Next
label Incorrect_1
gosub Lost
Ysra (Worried): Leeks. Nobody ever listens to prophets.
goto Next

label Question2
Ysra: Why did I bring three spoons for two people?
choice "You eat with two" goto=Incorrect_2
choice "One is for pointing" goto=Incorrect_2
choice "One was bound to fall" goto=Correct_2
label Correct_2
gosub Won
Ysra (Happy): And how it fell!
goto Next
label Incorrect_2
gosub Lost
Ysra: One was bound to fall. You are holding the third.
goto Next

label Question3
Ysra: What made the spoon fall?
choice "A moth" goto=Correct_3
choice "Fate" goto=Incorrect_3
choice "The wind" goto=Incorrect_3
label Correct_3
gosub Won
Ysra: A small one. Fate travels light.
goto Next
label Incorrect_3
gosub Lost
Ysra: A moth. Fate had business elsewhere.
goto Next

label Question4
Ysra: What is on our cloth?
choice "Spoons" goto=Incorrect_4
choice "My name" goto=Incorrect_4
choice "Stars" goto=Correct_4
label Correct_4
gosub Won
Ysra (Happy): One of them is soup. I shall not say which.
goto Next
label Incorrect_4
gosub Lost
Ysra: Stars. You are sitting on the prettiest one.
goto Next

label Question5
Ysra: What do I so like to be?
choice "Right" goto=Correct_5
choice "Early" goto=Incorrect_5
choice "Famous" goto=Incorrect_5
label Correct_5
gosub Won
Ysra (Happy): Do say that again.
goto Next
label Incorrect_5
gosub Lost
Ysra: Right. It is lovely. I shall save you some.
goto Next

label Question6
Ysra: Where did I spread out the cloth?
choice "On the roof" goto=Incorrect_6
choice "By the fountain" goto=Correct_6
choice "In the fountain" goto=Incorrect_6
label Correct_6
gosub Won
Ysra: One sees everything from here. Even lunch.
goto Next
label Incorrect_6
gosub Lost
Ysra: By the fountain. We have not moved since.
goto Next

label Question7
Ysra: I know all the answers. Why do I ask all the same?
choice "You forget them" goto=Incorrect_7
choice "The stars insist" goto=Incorrect_7
choice "It does you good" goto=Correct_7
label Correct_7
gosub Won
Ysra (Blush): It does. It really does.
goto Next
label Incorrect_7
gosub Lost
Ysra (Blush): It does me good. Even now, a little.
goto Next

label Question8
if G_Stories_Told < 1 goto Untold
Ysra: What is in the sky beside the Great Ladle?
choice "The Small Ladle" goto=Correct_8
choice "The Great Fork" goto=Incorrect_8
choice "The bill" goto=Incorrect_8
label Correct_8
gosub Won
Ysra (Happy): One needs it for the sauce.
goto Next
label Incorrect_8
gosub Lost
Ysra: The Small Ladle. There is no fork. I have looked.
goto Next

label Question9
if G_Stories_Told < 1 goto Untold
Ysra: The Lid is crooked. What is happening?
choice "A king is falling" goto=Incorrect_9
choice "Milk is boiling over" goto=Correct_9
choice "It's going to rain" goto=Incorrect_9
label Correct_9
gosub Won
Ysra (Worried): For the second time this evening.
goto Next
label Incorrect_9
gosub Lost
Ysra: Milk is boiling over. Kings fall without any sign at all.
goto Next

label Question10
if G_Stories_Told < 1 goto Untold
Ysra: What is our little star called?
choice "Button" goto=Incorrect_10
choice "Ysra" goto=Incorrect_10
choice "Crumb" goto=Correct_10
label Correct_10
gosub Won
Ysra (Happy): It has been shining more proudly since.
goto Next
label Incorrect_10
gosub Lost
Ysra (Worried): Crumb. Not so loud, it can hear you.
goto Next

label Question11
if G_Stories_Told < 1 goto Untold
Ysra: Why do my stars have such names?
choice "You were hungry" goto=Correct_11
choice "It's a secret code" goto=Incorrect_11
choice "The College voted" goto=Incorrect_11
label Correct_11
gosub Won
Ysra: I was nine. It was a long evening.
goto Next
label Incorrect_11
gosub Lost
Ysra: I was hungry. Great things have begun with less.
goto Next

label Question12
if G_Stories_Told < 2 goto Untold
Ysra: What was my first prophecy about?
choice "A flood" goto=Incorrect_12
choice "A sausage" goto=Correct_12
choice "A glove" goto=Incorrect_12
label Correct_12
gosub Won
Ysra: It was a great sausage. One felt it from afar.
goto Next
label Incorrect_12
gosub Lost
Ysra: A sausage. The soup came later.
goto Next

label Question13
if G_Stories_Told < 2 goto Untold
Ysra: Who opened the window for the cat?
choice "The wind" goto=Incorrect_13
choice "Your father" goto=Incorrect_13
choice "You did" goto=Correct_13
label Correct_13
gosub Won
Ysra (Blush): Please do not tell the College.
goto Next
label Incorrect_13
gosub Lost
Ysra (Blush): I did. I would do it again.
goto Next

label Question14
if G_Stories_Told < 2 goto Untold
Ysra: For whom is the little bowl behind the fountain?
choice "You don't want to know" goto=Correct_14
choice "For the mayor" goto=Incorrect_14
choice "For me" goto=Incorrect_14
label Correct_14
gosub Won
Ysra (Happy): Exactly. It purrs, and I ask nothing.
goto Next
label Incorrect_14
gosub Lost
Ysra: I do not know. And that is how it shall stay.
goto Next

label Question15
if G_Stories_Told < 3 goto Untold
Ysra: What did I cry when the star fell?
choice "“Soup!”" goto=Incorrect_15
choice "“Oh!”" goto=Correct_15
choice "“At last!”" goto=Incorrect_15
label Correct_15
gosub Won
Ysra (Happy): Oh! There it is again.
goto Next
label Incorrect_15
gosub Lost
Ysra (Blush): “Oh!” For the first time in forty-nine years.
goto Next

label Question16
if G_Stories_Told < 3 goto Untold
Ysra: Where was I looking when the star fell?
choice "At the chimney" goto=Incorrect_16
choice "At the hourglass" goto=Incorrect_16
choice "At me" goto=Correct_16
label Correct_16
gosub Won
Ysra (Blush): You noticed. I had not foreseen that.
goto Next
label Incorrect_16
gosub Lost
Ysra (Blush): At you. One sees a chimney every day.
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
Ysra (Worried): An empty cup. I saw it coming, and brought it all the same.
choice "I've brought more." goto=Next if="G_Quiz_Energy > 0"
choice "I'll see to the kettle."
leave
