namespace NSChat.View;

using System.Collections;
using System.Numerics;
using NSChat.Model;
using NSChat.Save;
using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSServer;

/// <summary>The letters of a story. What is known is there at once, what is new is written while one watches.</summary>
public sealed class ChatStoryView : UIView
{
    [Authored] Image chatIcon;
    [Authored] Label chatName, storyTitle, prerequisiteText;
    [Authored] ImageText girlName, playersName, playersText;
    [Authored] GirlTextView girlText;
    [Authored] PlayersChoiceView playersChoise, playersChoiseThumbnail;
    [Authored] ScrollView scrollRect;
    [Authored] SceneObject writingAnimation, locked;
    /// <summary>Seconds that she writes, and that the player reads.</summary>
    [Authored] FloatRange writingAnimationDuration = new(0.8f, 1.6f), playersChoicePause = new(0.3f, 0.6f);
    readonly List<ImageText> girlNames = [], playersNames = [], playersTexts = [];
    readonly List<GirlTextView> girlTexts = [];
    readonly List<PlayersChoiceView> choices = [], photoChoices = [];
    Chat? chat;
    Story? story;
    Routine? playback;
    bool hasGrown;

    static ChatHolder Holder => ChatController.Instance.ChatHolder;

    protected override void WhenCreated() => ChatController.Instance.Attach(this);

    /// <summary>Closing the letters has stopped her in the middle of one. When nobody is marked, no other chat opens.</summary>
    protected override void WhenEnabled()
    {
        if (chat != null) OnShowChatStory(chat, story!);
    }

    [ObserverMethod]
    void OnShowChatStory(Chat chat, Story story)
    {
        playback?.Stop();
        (this.chat, this.story) = (chat, story);
        chatIcon.LoadSprite(chat.GetID());
        chatName.SetLocalize(chat.GetID());
        storyTitle.SetLocalize(story.GetID());
        Clear();
        Holder.UnlockWhenDue(chat, story);
        var instance = Holder.GetChatInstance(chat);
        var isOpen = instance?.IsStoryUnlocked(story) == true;
        locked.SetActive(!isOpen);
        prerequisiteText.SetLocalize(() => story.UnsatisfiedPrerequisites.FirstOrDefault()?.RequiredText ?? "");
        if (isOpen) playback = Run(Play(instance!, story));
    }

    [ObserverMethod]
    void OnBuyStorybit()
    {
        if (Object.Active && chat != null) OnShowChatStory(chat, story!);
    }

    void Clear()
    {
        foreach (var item in new IEnumerable<UIView>[] { girlNames, playersNames, playersTexts, girlTexts, choices, photoChoices }.SelectMany(list => list)) item.Hide();
        writingAnimation.SetActive(false);
    }

    IEnumerator Play(ChatInstance instance, Story story)
    {
        foreach (var bit in story.Storybits)
        {
            var isNew = Holder.ToPlayStorybit(bit);
            Append(girlName, girlNames).SetupLocalizedText(instance.GetID());
            foreach (var message in bit.GirlMessages)
            {
                if (isNew) yield return Write();
                var letter = Append(girlText, girlTexts);
                letter.Setup(instance, message);
                if (isNew) Arrive(letter);
            }
            if (isNew) yield return Wait.Seconds(playersChoicePause.Random());
            ChatController.Instance.StoryBitPlayed(bit);
            var answer = instance.GetUnlockedStoryBit(bit);
            // A picture that came is hers.
            if (answer == null || !bit.IsPhoto) Append(playersName, playersNames).SetupText(Server.Player?.ShownName ?? "");
            if (answer == null)
            {
                Offer(instance.Chat, story, bit);
                yield break;
            }
            ShowAnswer(instance, bit, answer.Value);
        }
    }

    static void Arrive(GirlTextView letter)
    {
        SoundController.Instance.PlaySound("LetterArrives");
        letter.Transform.LocalScale = new Vector3(0.94f);
        letter.Transform.TweenScale(1, 0.24f).Ease(Ease.OutBack);
    }

    IEnumerator Write()
    {
        Append(writingAnimation);
        yield return Wait.Seconds(writingAnimationDuration.Random());
        writingAnimation.SetActive(false);
    }

    void Offer(Chat chat, Story story, Storybit bit)
    {
        if (bit.IsPhoto) Append(playersChoiseThumbnail, photoChoices).Setup(chat, story, bit, bit.PhotoMessage!.Id, "");
        else foreach (var choice in bit.PlayerChoices) Append(playersChoise, choices).Setup(chat, story, bit, choice.Id, choice.Emoji);
    }

    void ShowAnswer(ChatInstance instance, Storybit bit, string answer)
    {
        if (bit.IsPhoto)
        {
            Append(girlText, girlTexts).SetupPhoto(instance, bit.PhotoMessage!);
            return;
        }
        var sent = Append(playersText, playersTexts);
        sent.SetupLocalizedText(answer);
        var emoji = instance.GetEmoji(bit.GetID());
        sent.Object.Find("emoji")!.SetActive(emoji != null);
        if (emoji != null) sent.SetupImage(emoji);
    }

    T Append<T>(T template, List<T> items) where T : Component
    {
        var item = GetOrCreateItem(template, items);
        Append(item.Object);
        return item;
    }

    void Append(SceneObject item)
    {
        item.SetActive(true);
        item.MoveToLast();
        hasGrown = true;
    }

    /// <summary>Something opens between the letters. Whoever was at the newest stays there.</summary>
    internal void MakeRoom() => hasGrown |= scrollRect.Offset.Y > scrollRect.Room.Y - 1;

    /// <summary>The newest is always seen, as soon as it has its text and so its size.</summary>
    protected override void AfterFrame()
    {
        if (!hasGrown) return;
        hasGrown = false;
        scrollRect.VerticalPosition = 0;
    }
}
