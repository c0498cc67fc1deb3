/*
 * Builds named shots of the picture gallery. In adds pictures to the player's collection, opens
 * the gallery and runs the shot's steps, with two seconds for the view to settle.
 */
namespace CopperKettle.Workbench;

using CopperKettle.Trying;
using Hollix;
using NSGallery;
using NSGallery.View;

/// <summary>The pictures a player has earned.</summary>
static class GalleryShots
{
    static Shot In(string name, Action<HeadlessGame> steps) => new(name, game =>
    {
        game.OpenShop();
        // Pictures whose id ends in 3 are left out, so gaps show among the earned ones. For
        // "gallery-empty" the condition is false for every item, so nothing is added.
        foreach (var item in GalleryItemRepository.Instance.GetAll(item => name != "gallery-empty" && !item.GetID().EndsWith('3'))) GalleryController.Instance.AddGalleryItem(item.GetID());
        GalleryController.Instance.OpenGallery();
        game.Run(0.5);
        steps(game);
        game.Run(2);
    });

    public static readonly Shot[] All =
    [
        In("gallery", _ => { }),
        In("gallery-empty", game => game.Tap("GalleryPanel/adventuresButton")),
        In("gallery-picture", game => game.Tap(Scenes.All<GalleryItemCard>().First().Object)),
        In("gallery-tap", game => game.Find<GalleryPanel>().ShowGalleryItem(GalleryItemRepository.Instance.GetByID("Light_Show_2")!)),
    ];
}
