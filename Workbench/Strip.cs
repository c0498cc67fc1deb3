/*
 * Records a shop left alone as a single PNG, a grid of frames taken one second apart. Record
 * starts the game, furnishes the shop unless the profile is "taught", then alternates between
 * running the game and drawing its picture into the next cell.
 */
namespace CopperKettle.Workbench;

using CopperKettle.Trying;
using NSCopperKettle.Model.Map;
using NSDecoration;
using NSDecoration.Save;
using SkiaSharp;

/// <summary>Ten seconds of an untouched shop in one picture: what moves when nobody presses anything.</summary>
static class Strip
{
    /// <summary>
    /// Pictures should divide evenly by Columns, or the last row is cut off; 10 and 2 give five
    /// rows, a sheet of 2560 by 3600.
    /// </summary>
    const int Pictures = 10, Columns = 2;

    /// <summary>What lives most, and where it stands in the first shop.</summary>
    static readonly (string Id, int X, int Y)[] pieces =
        [("Cat Cushion", 7, 9), ("Floor Lamp", 8, 10), ("Fireplace", 5, 11), ("Potted Fern", 1, 11), ("Tea Table", 8, 4), ("Standing Clock", 11, 0), ("Aquarium", 0, 6)];

    public static int Record(string file, string profile)
    {
        using var game = HeadlessGame.Start(profile, width: 1280, height: 720).OpenShop();
        if (profile != "taught")
            foreach (var (id, x, y) in pieces)
            {
                var piece = new DecorationInstance(DecorationRepository.Instance.GetByID(id)!, new Tile(x, y));
                // The decoration joins the shop's model first, then gets its object on the map.
                DecorationController.Instance.Decorations.AddToShop(piece);
                NSMapObject.MapObjectController.Instance.CreateMapObject(piece);
            }
        using var strip = new SKBitmap(1280 * Columns, 720 * Pictures / Columns);
        using var canvas = new SKCanvas(strip);
        for (var i = 0; i < Pictures; i++)
        {
            game.Run(1);
            using var picture = game.Picture();
            // Cells fill left to right, then down: picture 3 lands at 1280, 720. The cell size
            // must equal the game's width and height.
            canvas.DrawImage(picture, i % Columns * 1280, i / Columns * 720, new SKSamplingOptions());
        }
        using var output = File.Create(file);
        strip.Encode(output, SKEncodedImageFormat.Png, 100);
        return 0;
    }
}
