namespace NSExpansion.View;

using System.Numerics;
using NSMap.View;

/// <summary>What lies around the shop at dusk: the street at its two open sides, and the town behind its walls.</summary>
static class TownLook
{
    /// <summary>Further than anybody can see, in tiles.</summary>
    const int Far = 44;
    /// <summary>From the shop to the other side of the street.</summary>
    const int Across = 8;
    /// <summary>From one house to the next.</summary>
    const int Lot = 7;

    /// <summary>The last sun comes from the left; it dims the town, so that the shop stands out.</summary>
    static readonly Color groundNear = Color.Parse("#94696A"), groundFar = Color.Parse("#5C4559"), hazeNear = Color.Parse("#DC967058"), hazeFar = Color.Parse("#3A274890");
    static readonly Color lamp = new(1, 0.8f, 0.48f, 0.5f), shadeNear = new(0.3f, 0.17f, 0.25f, 0.04f), shadeFar = new(0.18f, 0.12f, 0.23f, 0.62f);

    /// <param name="room">Tiles of the shop.</param>
    /// <param name="free">The same with the next piece of floor, on which no house may stand.</param>
    public static void Build(SceneObject ground, SceneObject root, Vector2 room, Vector2 free)
    {
        AddTown(ground, free);
        AddStreet(ground, room);
        Furnish(ground, root, room);
    }

    static void AddTown(SceneObject ground, Vector2 free)
    {
        string[] houses = ["town-house-blue", "town-house-red", "town-house-blue", "town-house-wide"];
        var things = new List<(string Sprite, float X, float Y)>();
        for (var row = 0; row < 5; row++)
            for (var i = 0; i * Lot < Far; i++)
            {
                var (along, away) = (2.6f + i * Lot, 3 + row * Lot + i % 2);
                things.Add((houses[(row + i) % 4], along, free.Y + away));
                things.Add(("town-tree", along + 5.2f, free.Y + away - 1.5f));
                if (along > free.Y - 2) continue;
                things.Add((houses[(row + i + 1) % 4], free.X + away, along));
                things.Add(("town-tree", free.X + away - 1.5f, along + 5.2f));
            }
        void Sun(Color near, Color far) => MapParts.Light(ground, -4, free.Y + 8, 34, near, far);
        Sun(groundNear, groundFar);
        foreach (var (sprite, x, y) in things.Where(t => t.X + t.Y < 2 * Far).OrderByDescending(t => t.X + t.Y)) MapParts.Picture(ground, sprite, x, y);
        Sun(hazeNear, hazeFar);
    }

    static void AddStreet(SceneObject ground, Vector2 room)
    {
        MapParts.Floor(ground, "street-cobbles", -Far, -Far, Far, 2 * Far);
        MapParts.Floor(ground, "street-cobbles", 0, -Far, Far, Far);
        MapParts.Floor(ground, "floor-flagstone", -1, -1, 1, Far);
        MapParts.Floor(ground, "floor-flagstone", 0, -1, Far, 1);
        AddPark(ground);
        MapParts.Light(ground, room.X / 2, room.Y / 2, room.X * 1.6f, shadeNear, shadeFar);
    }

    /// <summary>Across the street lies a park.</summary>
    static void AddPark(SceneObject ground)
    {
        MapParts.Floor(ground, "floor-flagstone", -Across, -Across, 1, Far + Across);
        MapParts.Floor(ground, "floor-flagstone", 1 - Across, -Across, Far + Across, 1);
        MapParts.Floor(ground, "street-lawn", -Far, -Far, Far - Across, 2 * Far);
        MapParts.Floor(ground, "street-lawn", -Across, -Far, Far + Across, Far - Across);
        // People also come this way.
        MapParts.Floor(ground, "floor-flagstone", -5, -Far, 3, Far - Across);
        MapParts.Floor(ground, "floor-flagstone", -Far, -5, Far - Across, 3);
        // Back to front, on both sides of the corner.
        for (var i = Far - Across; i > -Across; i--)
        {
            var (sprite, away) = (i % 8) switch { 0 => ("street-tree", 7), 2 or 3 => ("street-hedge", 1), 6 => ("street-tree", 3), _ => ("", 0) };
            if (away == 0) continue;
            MapParts.Picture(ground, sprite, -Across - away, i);
            MapParts.Picture(ground, sprite, i, -Across - away, flip: true);
        }
    }

    /// <summary>What stands at the street keeps its place when the shop grows.</summary>
    static void Furnish(SceneObject ground, SceneObject root, Vector2 room)
    {
        foreach (var isLeft in (bool[])[true, false])
        {
            void Stand(string sprite, int i) => MapParts.Stand(root, sprite, isLeft ? -1 : i, isLeft ? i : -1, flip: !isLeft);
            void Light(int i, float radius) => MapParts.Light(ground, isLeft ? -1 : i, isLeft ? i : -1, radius, lamp);
            for (var i = 0; i < (isLeft ? room.Y : room.X) - 2; i++)
            {
                if (i % 12 == 2)
                {
                    Stand("street-lantern", i);
                    Light(i, 2.6f);
                }
                if (i % 12 is 8 or 9) Stand("street-hedge", i);
            }
            AddDoor(root, 6, isLeft);
            Light(6, 2.1f);
        }
    }

    /// <summary>Its frame stands on the kerb: whoever is still on the mat is in front of it.</summary>
    static void AddDoor(SceneObject root, int i, bool isLeft)
    {
        var frame = MapParts.Group(root, "door", MapLayers.Things);
        frame.Transform.LocalPosition = isLeft ? new Vector3(-0.5f, i, 0) : new Vector3(i, -0.5f, 0);
        MapParts.Picture(frame, "door", isLeft ? -0.5f : 0, isLeft ? 0 : -0.5f, flip: !isLeft);
    }
}
