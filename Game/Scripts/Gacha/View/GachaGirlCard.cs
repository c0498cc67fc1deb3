/*
 * Shows one heroine's shards, or the dust that comes instead, and plays her entrance. Setup fills
 * the card and leaves it hidden; PlayReveal then runs Reveal, which dissolves the card in, lights
 * the glow, fades in the details and starts the bars. FinishReveal and being disabled both cut
 * that short and jump to the end state. The picture parts and the figure share one copied
 * material, so a single _Progress moves them together, and reveal tells whether an entrance is
 * under way.
 */
namespace NSGacha.View;

using System.Collections;
using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSCustomer;
using NSCustomer.Model;
using NSDiary;
using NSQuest;
using NSReward.Model;

/// <summary>A heroine whose shards a wish has brought. She comes in from the upper edge; then one sees what the shards are good for.</summary>
public sealed partial class GachaGirlCard : UIView
{
    /// <summary>Then one knows who it is.</summary>
    public const float RevealSeconds = DissolveDuration + TextFadeDuration;

    /// <summary>
    /// DissolveOvershoot lets the sweep start above the card and end below it. TextFadeDuration
    /// must not exceed GlowFadeDuration, since one loop runs both.
    /// </summary>
    const float DissolveDuration = 0.75f, DissolveOvershoot = 0.19f, DissolveRagged = 0.04f, TextFadeDuration = 0.25f, GlowFadeDuration = 0.35f;
    const float DustPunchScale = 0.25f, DustPunchDuration = 0.4f;
    const string CharacterPrefabSuffix = "_UI", ExoticRarity = "Exotic Rank", GoldRarity = "Gold Rank";
    static readonly Color exoticColor = new(0.4f, 1, 0.45f), goldColor = new(1, 0.82f, 0.3f), silverColor = new(0.8f, 0.9f, 1);

    [Authored] Image portrait, classIcon, factionIcon, background, girlGround, girlEdge;
    [Authored] CharacterPrefabHolder girl;
    [Authored] RectClip girlWindow;
    [Authored] Sprite exoticBackground, goldBackground, silverBackground;
    [Authored] Label nameText, dustText, shardsText;
    [Authored] GachaProgressBar skillBar, sceneBar;
    [Authored] SceneObject maxedLabel, dust, shards;
    [Authored] Material dissolveMaterial;
    [Authored] OpacityGroup details;
    [Authored] UIGlow glow;
    [Authored] Particles sparkles;
    /// <summary>
    /// A copy for this card alone: cards revealed one after another each need their own progress
    /// and edge color.
    /// </summary>
    Material? materialInstance;
    float sparkAt;
    /// <summary>
    /// Set from PlayReveal until the bars start, the wait before the entrance included; null
    /// otherwise.
    /// </summary>
    Routine? reveal;

    string rarity = "";

    /// <summary>0 is silver, 2 exotic.</summary>
    public int Rank => rarity switch { ExoticRarity => 2, GoldRarity => 1, _ => 0 };

    public void Setup(ShardReward shardReward, int previousShards, int currentShards)
    {
        Show();
        var heroine = CustomersRepository.Instance.GetByID(shardReward.CustomerId)!;
        var id = heroine.GetID();
        rarity = heroine.Rarity;
        portrait.LoadSprite(id);
        // The portrait stands in until the figure is loaded. It is switched on before girl.Setup,
        // because GirlLoaded switches it off.
        portrait.Enabled = true;
        girl.Setup(id + CharacterPrefabSuffix, GirlLoaded);
        classIcon.LoadSprite(heroine.Type);
        factionIcon.LoadSprite(heroine.Faction);
        background.Sprite = Rank switch { 2 => exoticBackground, 1 => goldBackground, _ => silverBackground };
        girlGround.Sprite = Sprites.Find("wish-ground-" + WishHead.RarityOf(id));
        nameText.SetLocalize(id);
        maxedLabel.SetActive(shardReward.IsDust);
        dust.SetActive(shardReward.IsDust);
        shards.SetActive(!shardReward.IsDust);
        shardsText.Text = $"+{shardReward.GetRewardAmount()}";
        // A card that is used again may still be in the middle of its last punch.
        StopDust();
        if (shardReward.IsDust)
        {
            dustText.Text = $"+{shardReward.Dust}";
            skillBar.Hide();
            sceneBar.Hide();
        }
        else SetupBars(heroine, previousShards, currentShards);
        Ready().Set("_EdgeColor", RarityColor);
        glow.GlowColor = sparkles.Color = RarityColor;
        SetHidden();
    }

    Color RarityColor => Rank switch { 2 => exoticColor, 1 => goldColor, _ => silverColor };

    void SetupBars(Customer heroine, int previousShards, int currentShards)
    {
        var id = heroine.GetID();
        var skillShards = QuestSystemRepository.Instance.QuestSystem.GetShardsToUnlockSkills(id);
        skillBar.Setup(previousShards, currentShards, skillShards);
        SetupSkillIcon(heroine.Skills, previousShards, skillShards);
        // The shard counts that her stories ask for. Without an entry for her, or without such
        // stories, the list is empty and the bar is hidden.
        var scenes = GirlRepository.Instance.GetByID(id)?.Stories.SelectMany(story => story.Prerequisites).OfType<ShardsCount>().Select(needed => needed.ShardsNeeded).ToList() ?? [];
        if (scenes.Count > 0) sceneBar.Setup(previousShards, currentShards, scenes);
        else sceneBar.Hide();
    }

    /// <summary>The next skill that she can learn, or her last one.</summary>
    void SetupSkillIcon(List<string> skills, int previousShards, List<int> skillShards)
    {
        if (skills.Count == 0) return;
        // With steps at 10, 30 and 60 and 30 shards before the wish, this finds the third. With 60
        // it finds none, and the last skill is taken; Min guards against more steps than skills.
        var next = skillShards.FindIndex(shards => shards > previousShards);
        if (SkillRepository.Instance.GetByID(skills[next < 0 ? ^1 : Math.Min(next, skills.Count - 1)]) is { Skill: { } skill }) skillBar.SetIcon(skill.Name);
    }

    // ---- hidden and shown

    Material Ready() => materialInstance ??= dissolveMaterial.Copy();

    void SetHidden()
    {
        // The material goes on before the progress is set back, and the details have an opacity of
        // their own, as the dissolve doesn't reach them.
        SetDissolveOn(true);
        SetRevealed(0);
        details.Alpha = 0;
        // Its shape is blurred when it is first seen: ten at once would be felt.
        glow.Object.SetActive(false);
    }

    void SetShown()
    {
        SetDissolveOn(false);
        SetRevealed(1);
        glow.Object.SetActive(true);
        details.Alpha = glow.Intensity = 1;
        StopDust();
        foreach (var bar in ShownBars) bar.Finish();
    }

    /// <summary>
    /// Filtered anew at each use, so a bar that Setup has hidden is neither played nor finished.
    /// </summary>
    IEnumerable<GachaProgressBar> ShownBars => new[] { skillBar, sceneBar }.Where(bar => bar.Object.ActiveSelf);

    void SetDissolveOn(bool isOn)
    {
        // Null gives the parts their plain look back once the card is whole.
        background.Material = girlGround.Material = girlEdge.Material = portrait.Material = isOn ? Ready() : null;
        if (girl.Object.First<Figure>() is { } her) her.Material = background.Material;
    }

    /// <summary>Her window opens in step with the card, just ahead of its ragged line: she ends there, too.</summary>
    void SetRevealed(float progress)
    {
        Ready().Set("_Progress", progress);
        var window = girlWindow.Rect;
        var corner = Rect.ToLocal(window.ToWorld(new Vector3(window.Min.X, window.Max.Y, 0)));
        var (height, top) = (Rect.Size.Y, Rect.Max.Y - corner.Y);
        // Runs from -0.19 to 1.19 of the card's height, so the soft line is fully outside at both
        // ends.
        var sweep = progress * (1 + 2 * DissolveOvershoot) - DissolveOvershoot;
        // How much of her window the line has passed. For a card 400 high with a window of 200
        // that starts 50 below its top, progress 0.5 gives (216 - 50) / 200 = 0.83.
        var open = Math.Clamp(((sweep + DissolveRagged) * height - top) / window.Size.Y, 0, 1);
        girlWindow.Padding = new Vector4(0, 0, 0, window.Size.Y * (1 - open));
        // Sparks that stay where they were born: born all along the line.
        sparkAt = (sparkAt + 0.618f) % 1;
        // Steps of 0.618 spread the places well without a pattern that shows: 0.62, 0.24, 0.85,
        // 0.47. The height is clamped so that sparks stay on the card during the overshoot.
        sparkles.Rect.AnchoredPosition = new Vector2((sparkAt - 0.5f) * Rect.Size.X, -Math.Clamp(sweep, 0, 1) * height);
    }

    // ---- the reveal

    /// <param name="delay">In seconds of real time.</param>
    public void PlayReveal(float delay, string sound)
    {
        // An entrance still running must end first, or two would write the same progress.
        StopReveal();
        SetHidden();
        // Setup may have run while the card was inactive, and then the later framing passes were
        // left out.
        StartFraming();
        reveal = Run(Reveal(delay, sound));
    }

    /// <summary>
    /// Leaves the card half dissolved as it is: each caller goes on to SetHidden or SetShown.
    /// </summary>
    void StopReveal()
    {
        reveal?.Stop();
        reveal = null;
        sparkles.Stop();
    }

    /// <summary>Whoever doesn't want to wait.</summary>
    public void FinishReveal()
    {
        // Nothing to do for a card that is done, or whose entrance hasn't been asked for: that one
        // stays hidden.
        if (reveal == null) return;
        StopReveal();
        SetShown();
    }

    IEnumerator Reveal(float delay, string sound)
    {
        if (delay > 0) yield return Wait.RealSeconds(delay);
        var canvas = Transform.Canvas!;
        float OnCanvas(float y) => canvas.Transform.ToLocal(Rect.ToWorld(new Vector3(0, y, 0))).Y;
        // The dissolve works in canvas units. The edges are measured after the delay, when the
        // card lies where it will be seen.
        Ready().Set("_TopY", OnCanvas(Rect.Max.Y));
        Ready().Set("_BottomY", OnCanvas(Rect.Min.Y));
        SoundController.Instance.PlaySound(sound);
        sparkles.Play();
        for (var t = 0f; t < DissolveDuration; t += FrameTime.UnscaledDelta)
        {
            SetRevealed(t / DissolveDuration);
            yield return null;
        }
        sparkles.Stop();
        // The loop ends before t reaches the full duration, so the last step is set by hand.
        SetRevealed(1);
        SetDissolveOn(false);
        // Dark before it is switched on, or it would flash at its old strength for a moment.
        glow.Intensity = 0;
        glow.Object.SetActive(true);
        Shine();
        for (var t = 0f; t < GlowFadeDuration; t += FrameTime.UnscaledDelta)
        {
            // The details are full after 0.25 seconds, while the glow takes 0.35.
            details.Alpha = Math.Min(1, t / TextFadeDuration);
            glow.Intensity = t / GlowFadeDuration;
            yield return null;
        }
        details.Alpha = glow.Intensity = 1;
        // Cleared before the bars start: from here on FinishReveal and WhenDisabled leave the card
        // alone, and the bars run to their end.
        reveal = null;
        PlayBars();
    }

    /// <summary>Light runs over the card once.</summary>
    void Shine()
    {
        glow.Animation.sweep = glow.Animation.sweep with { loop = false };
        glow.Animations = GlowAnimation.Sweep;
        glow.TriggerSweep();
        // The sweep is switched off after its one run.
        After(glow.Animation.sweep.duration, () => glow.Animations = GlowAnimation.None);
    }

    void PlayBars()
    {
        if (dust.ActiveSelf)
        {
            // Back to full size first, so that a new punch doesn't start from a scale that an old
            // one left.
            StopDust();
            dust.Transform.PunchScale(new Vector3(DustPunchScale), DustPunchDuration, 6, 0.6f).RealTime();
        }
        foreach (var bar in ShownBars) bar.Play();
    }

    void StopDust()
    {
        // The tween goes first, as it would otherwise write its own scale over this one.
        Tween.KillAll(dust.Transform);
        dust.Transform.LocalScale = Vector3.One;
    }

    /// <summary>
    /// A card switched off during its entrance jumps to the end, so it is whole when it is seen
    /// again.
    /// </summary>
    protected override void WhenDisabled()
    {
        if (reveal == null) return;
        StopReveal();
        SetShown();
    }
}
