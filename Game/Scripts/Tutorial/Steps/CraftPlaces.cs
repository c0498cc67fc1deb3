namespace NSTutorial.Model;

using NSCraft;
using NSCraft.Save;
using NSCraft.View;

/// <summary>Where the hand points at the workbench.</summary>
static class CraftPlaces
{
    static Craft Craft => CraftController.Instance.Craft;

    static bool HasRoom => Craft.FreeSlotCount > 0;

    /// <summary>The panel opens with a free place only: whoever was quick has to clear the workbench first.</summary>
    public static Place[] InPanel(Place card, Place button) => [card, Finished().If(() => !HasRoom), button.If(() => HasRoom)];

    /// <summary>A researched blueprint. The panel turns to its page by itself.</summary>
    public static Place Blueprint(string id) => CardOf<ItemViewActive>(id, card => card.Blueprint.GetID() == id).If(() => HasRoom);

    /// <summary>One that can be researched.</summary>
    public static Place Research(string id) => CardOf<ItemViewResearch>(id, card => card.Blueprint.GetID() == id);

    static Place CardOf<T>(string blueprintId, Func<T, bool> isMeant) where T : Component => Place.At($"{typeof(T).Name} of {blueprintId}", () =>
    {
        if (TutorialController.Instance.FindObject<CraftPanel>() is not { IsOpen: true }) return null;
        if (Scenes.All<T>().FirstOrDefault(card => card.Object.Active && isMeant(card)) is { } found) return found.Object;
        CraftController.Instance.ShowBlueprintTypeInCraftPanel(BlueprintRepository.Instance.GetByID(blueprintId)!.Type);
        return null;
    });

    /// <summary>A finished piece; of any kind when none is named.</summary>
    public static Place Finished(string? blueprintId = null) => Place.On<CraftedItemView>(card =>
        card.IsCompleted && (blueprintId == null || card.CraftedBlueprint!.Blueprint.GetID() == blueprintId));
}
