namespace Tavrel.Content.Tests.Gathering;

/// <summary>A bare place in the stead of Home, with the hero at the origin and only what a test puts there.</summary>
internal static class Clearing
{
    public static PlayerMainCharacterController TheHero => PlayerMainCharacterController.Instance!;
    public static string Prompted => Status.Instance!.UsePrompt is { IsActive: true } shown ? shown.Text : "";

    public static Playthrough With(Action<Site>? things = null, params ItemName[] carried)
    {
        var game = new Playthrough(prepare: () => Catalogue.AddScene("Home", _ =>
        {
            var site = new Site();
            things?.Invoke(site);
            site.Floor(40);
            site.Arrive(SceneName.Home, default, new(0, 3));
        }));
        InventoryManager.RemoveAllItemsInventory();
        foreach (var item in carried) Assert.True(InventoryManager.AddItem(item));
        game.Step();
        return game;
    }

    /// <summary>Made on the way, as a place's spawn settings do it.</summary>
    public static InteractionObject Grow(this Playthrough game, string key, float x, float z)
    {
        var thing = Catalogue.Template(key)!.Copy(new Vector3(x, 0, z)).Need<InteractionObject>();
        game.Wait(0.4f);
        return thing;
    }

    /// <summary>Holds the use key until nothing more is to be had of it, and the hero stands free again.</summary>
    public static void Finish(this Playthrough game, InteractionObject thing)
    {
        game.Until(() => TheHero.interactionTarget == thing.Object, 2, $"{thing} is the target");
        game.Hold(GameKeys.Interact, () => !thing.CanInteract, 15);
        game.Rest();
    }

    public static void Tap(this Playthrough game)
    {
        game.Press(GameKeys.Interact);
        game.Rest();
    }

    public static void Rest(this Playthrough game) =>
        game.Until(() => TheHero is { IsMovingToInteract: false, movementController.State: BaseMovementController.CharacterState.Idle },
            6, "he stands free");

    public static void ComeBack(this Playthrough game)
    {
        foreach (string scene in new[] { "MapScene", "Home" })
        {
            PlayerPrefsExtend.SetString("NameNextScene", scene);
            LocationLoader.Instance!.LoadSceneByName(scene);
            game.Arrive(scene);
        }
    }

    /// <summary>Fills the bag, so that just so many of an item still fit.</summary>
    public static void LeaveRoom(ItemName item, uint room)
    {
        for (uint i = room; i < ItemManager.database[item].maxStackSize; i++) InventoryManager.AddItem(item);
        while (InventoryManager.GetCountEmptySlotsInventory() > 0) InventoryManager.AddItem(ItemName.Weapons_Cutter);
    }

    public static bool LeadsTo(Vector3 place)
    {
        var path = new NavPath();
        return NavQuery.Find(TheHero.Position, place, path) && path.Status == NavPathStatus.Complete;
    }
}
