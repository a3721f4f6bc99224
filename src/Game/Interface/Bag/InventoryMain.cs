using GlobalMap;
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Items;

namespace Tavrel.Inventory;

/// <summary>
/// The root of all that the player sees of his items. The first one stays for the whole game, with its canvas.
/// It comes after the <see cref="Belongings"/>.
/// </summary>
[CreationOrder(-10)]
public sealed class InventoryMain : Component
{
    public const string AffectorsKey = "Inventory/AreaAffector";

    private const float FlyingSpeed = 1000, FlyingSize = 66;

    private static readonly InstanceHolder<InventoryMain> only = new();
    private static readonly PerRun<SceneObject?> preloaded = new(() => null);

    /// <summary>What the scavenger who deals in caps pays at most in one period.</summary>
    public int SCAVENGER_CAP_LIMIT = 200;

    /// <summary>The limit of the scavenger who deals in credits.</summary>
    public int SCAVENGER_CREDIT_LIMIT = 200;

    /// <summary>The length of the period for caps, in seconds.</summary>
    public int SCAVENGER_TIME_INTERVAL = 86400;

    /// <summary>The length of the period for credits, in seconds.</summary>
    public int CREDIT_SCAVENGER_TIME_INTERVAL = 86400;

    /// <summary>How many things a bench makes for adverts in one period.</summary>
    public int RECLAMA_CRAFT_COUNT_LIMIT = 5;

    /// <summary>The length of that period, in seconds.</summary>
    public int RECLAMA_CRAFT_TIME_INTERVAL = 86400;

    public static InventoryMain? Instance => only.Value;

    /// <summary>The template of the canvas, if somebody has fetched it ahead of time.</summary>
    public static SceneObject? canvasPrefabPreload
    {
        get => preloaded.Value;
        set => preloaded.Value = value;
    }

    /// <summary>The canvas of the item windows.</summary>
    public SceneObject? uiRoot { get; private set; }

    /// <summary>Carries hunger and thirst. It is on wherever the hero is about.</summary>
    public SceneObject? areaAffector { get; private set; }

    public static string GetCanvasResourcesPath() => "Canvas" + GameManager.GetRatio();

    /// <summary>The window's width over its height.</summary>
    public static float GetRatio2()
    {
        var size = InterfaceSystem.Current.WindowSize;
        return ScreenShape.Of((int)size.X, (int)size.Y).WidthOverHeight;
    }

    /// <summary>Flies an item's picture from one point of the window to another.</summary>
    /// <returns>The flight, for whoever waits for its end; none without a screen to fly over.</returns>
    public MoveScaleEffect? AnimationFlay(Vector2 start, Vector2 end, string icon, float speed = FlyingSpeed)
    {
        if (uiRoot == null) return null;
        var picture = uiRoot.Put<CustomGraphic>("Fly", fly => (fly.TakesPointer, fly.Draw) = (false, (painter, box) => painter.ItemIcon(icon, box)));
        picture.Area.Size = new(FlyingSize);
        picture.Area.ScreenPosition = start;
        return picture.Object.Add<MoveScaleEffect>(flight => flight.StartEffect(end, speed));
    }

    protected override void Created()
    {
        if (!only.Keep(this)) return;
        uiRoot = (canvasPrefabPreload.OrNone() ?? Catalogue.Template(GetCanvasResourcesPath()))?.Copy(Object);
        canvasPrefabPreload = null;
        areaAffector = Catalogue.Template(AffectorsKey)?.Copy(Object, made => made.SetActive(IsPlayable(Scenes.Active)));
    }

    protected override void SwitchedOn() => Scenes.ActiveChanged += ChangeScene;
    protected override void SwitchedOff() => Scenes.ActiveChanged -= ChangeScene;

    private void ChangeScene(Scene from, Scene to)
    {
        areaAffector?.SetActive(IsPlayable(to));
        if (OpenMap.IsMap(to.Name)) ForgetItemsLeftBehind();
    }

    private static bool IsPlayable(Scene scene) =>
        !OpenMap.IsMap(scene.Name) && scene.Name is not ("Init" or "Plugins" or "MainMenu" or "Intro" or "IntermediateScene");

    /// <summary>What lay in the boxes of the last place is in its record. Only what a collection still holds is needed.</summary>
    private static void ForgetItemsLeftBehind()
    {
        foreach (var left in ItemStorage.General.Children.ToArray())
            if (left.Get<InventoryItemBase>() is not { } item || item.itemCollection.OrNone()?.Held.Contains(item) != true) left.Destroy();
    }
}
