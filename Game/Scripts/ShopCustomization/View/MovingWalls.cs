namespace NSShopCustomization.View;

using System.Numerics;

/// <summary>The shop grows in view: the wall that stood in the way moves out, and the other one grows after it.</summary>
static class MovingWalls
{
    /// <summary>The groups of the two walls in a shop's look; their corners lie beside them.</summary>
    public const string Back = "back", Side = "side";

    const float Seconds = 0.85f;

    public static void Play(SceneObject look, Vector2 from, Vector2 to)
    {
        var walls = look.Find("walls")!;
        var (back, side) = (walls.Find(Back)!, walls.Find(Side)!);
        var corners = walls.Children.Where(c => c != back && c != side).Select(c => (c.Transform, Place: c.Transform.LocalPosition)).ToArray();
        Tween.Float(look, 0, 1, Seconds, Stand).Ease(Ease.InOutCubic);
        Stand(0);

        void Stand(float part)
        {
            var now = Vector2.Lerp(from, to, part);
            var missing = to - now;
            back.Transform.LocalPosition = new Vector3(0, -missing.Y, 0);
            side.Transform.LocalPosition = new Vector3(-missing.X, 0, 0);
            foreach (var piece in back.Children) piece.SetActive(piece.Transform.LocalPosition.X < now.X);
            foreach (var piece in side.Children) piece.SetActive(piece.Transform.LocalPosition.Y < now.Y);
            foreach (var (corner, place) in corners)
                corner.LocalPosition = place - new Vector3(place.X == to.X ? missing.X : 0, place.Y == to.Y ? missing.Y : 0, 0);
        }
    }
}
