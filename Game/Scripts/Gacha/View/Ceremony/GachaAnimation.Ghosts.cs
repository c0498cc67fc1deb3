namespace NSGacha.View;

using System.Collections;
using System.Numerics;
using System.Threading.Tasks;
using NSDiary;
using NSGallery;

// Memories of an exotic heroine, one after the other.
public sealed partial class GachaAnimation
{
    const int MaxGhostScenes = 3;
    const float GhostFadeDuration = 0.25f, GhostAlpha = 0.8f, GhostGrowth = 0.1f, GhostSideMin = 0.27f, GhostSideMax = 0.33f, GhostHeightRange = 0.17f, GhostEdge = 0.375f;
    const float GhostFlickerFrequency = 5, GhostFlickerThreshold = 0.35f, GhostFlickerAlpha = 0.6f, GhostRushFade = 0.35f;
    static readonly Vector2 ghostMaxSize = new(0.5f, 0.62f);
    static readonly Color ghostColor = new(0.7f, 1, 0.78f);

    /// <summary>They are soft: so many pixels for each pixel of the screen do.</summary>
    const float GhostSharpness = 0.6f;

    [Authored] RawImage ghost;
    [Authored] Material ghostMaterial;
    readonly List<RawImage> ghosts = [];
    readonly Vector2[] ghostPositions = new Vector2[MaxGhostScenes];
    Vector2 ghostCenter;
    int ghostCount;
    float ghostSeed;

    void PrepareGhosts()
    {
        for (var i = 0; i < MaxGhostScenes; i++) ghosts.Add(CreateItem(ghost));
    }

    /// <summary>Their pictures take longer than a frame has, and are made beside them.</summary>
    IEnumerator StartGhosts(string? heroine)
    {
        HideGhosts();
        if (heroine == null) yield break;
        var scenes = ScenesOf(heroine);
        ghostCount = Math.Clamp(scenes.Count, 1, MaxGhostScenes);
        ghostSeed = Chance.Value * 100;
        var screen = content.Rect;
        ghostCenter = (FocusIn(screen) - new Vector2(0.5f)) * screen.Size;
        var side = Chance.Range(0, 2) * 2 - 1;
        for (var i = 0; i < ghostCount; i++, side = -side)
        {
            var x = Math.Clamp(ghostCenter.X / screen.Size.X + side * Chance.Range(GhostSideMin, GhostSideMax), -GhostEdge, GhostEdge);
            ghostPositions[i] = new Vector2(x, Chance.Range(-GhostHeightRange, GhostHeightRange)) * screen.Size;
            ghosts[i].Rect.SizeDelta = screen.Size * ghostMaxSize;
            var picture = Sprites.Find(scenes.ElementAtOrDefault(i) ?? heroine)!;
            var size = ghosts[i].Rect.Size * ScreenCanvas.Scale * GhostSharpness;
            var shown = picture.Size * (MathF.Floor(size.Y) / picture.Size.Y);
            var made = Renderer.IsLive ? Task.Run(() => picture.Prepare(shown / ScreenCanvas.Scale)) : Task.CompletedTask;
            do yield return null;
            while (!made.IsCompleted);
            ghosts[i].Texture = Remember(picture, shown, size);
            ghosts[i].Color = Color.Clear;
            ghosts[i].Object.SetActive(true);
        }
    }

    /// <summary>Its soft edge and its tint are painted once, not in every frame.</summary>
    OffscreenTarget Remember(Sprite picture, Vector2 shown, Vector2 size)
    {
        var memory = new OffscreenTarget("GachaGhost", (int)size.X, (int)size.Y);
        // In a wide picture she stands at the left.
        memory.Draw(painter => painter.DrawShaded(ghostMaterial, ghostColor, painter.Size, usual =>
            usual.DrawSprite(picture, SkiaSharp.SKRect.Create(Math.Max(0, (painter.Size.X - shown.X) / 2), 0, shown.X, shown.Y), Color.White)));
        return memory;
    }

    /// <summary>The pictures of her stories, as far as there are any.</summary>
    static List<string> ScenesOf(string heroine) =>
    [
        .. (GirlRepository.Instance.GetByID(heroine)?.Stories ?? []).Select(story => GalleryItemRepository.Instance.GetByID(story.GetID())?.ThumbnailPath ?? "").Where(Sprites.Exists),
    ];

    /// <param name="visibility">They shrink towards the orb as it goes.</param>
    void SetGhosts(float time, float clock, float visibility)
    {
        if (ghostCount == 0) return;
        var shown = Math.Min((int)(time / Vortex.GhostSceneDuration), ghostCount - 1);
        var own = Math.Min(time - shown * Vortex.GhostSceneDuration, Vortex.GhostSceneDuration);
        var strength = Math.Clamp(own / GhostFadeDuration, 0, 1);
        if (shown < ghostCount - 1) strength = Math.Min(strength, Math.Clamp((Vortex.GhostSceneDuration - own) / GhostFadeDuration, 0, 1));
        var flicker = Noise.At(ghostSeed, clock * GhostFlickerFrequency) > GhostFlickerThreshold ? 1 : GhostFlickerAlpha;
        for (var i = 0; i < ghostCount; i++)
        {
            ghosts[i].Color = i == shown ? Color.White.WithAlpha(strength * GhostAlpha * visibility * flicker) : Color.Clear;
            if (i != shown) continue;
            ghosts[i].Rect.AnchoredPosition = ghostCenter + (ghostPositions[i] - ghostCenter) * visibility;
            ghosts[i].Rect.LocalScale = new Vector3((1 + GhostGrowth * own / Vortex.GhostSceneDuration) * visibility);
        }
    }

    void HideGhosts()
    {
        ghostCount = 0;
        foreach (var slot in ghosts)
        {
            slot.Object.SetActive(false);
            slot.Texture?.Dispose();
            slot.Texture = null;
        }
    }
}
