using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>Johnny at his tiller, with his sheets.</summary>
internal static class Ferryman
{
    /// <summary>The name of the object on which he sits.</summary>
    public const string Seat = "Ferryman's seat";

    /// <summary>Where the goods of his first and fourth load may lie.</summary>
    public static readonly SceneName[] Places =
        [SceneName.LevelJungleEasy, SceneName.LevelRocksEasy, SceneName.LevelJungleMedium, SceneName.LevelRocksMedium];

    public static void Board(SceneObject boat)
    {
        var seat = new SceneObject(Seat, boat) { LocalPosition = new(0, Terrain.WaterLevel + 0.03f, -0.6f) };
        var johnny = Npc.Person(TypeCharacter.Johnny, default, turn: 0, Bearing.Seated);
        johnny.SetParent(seat, keepPlace: false);
        johnny.Add<JohnnyFork2WayObject>(ferry =>
        {
            ferry.NameTerm = "NPCs/" + Role.Of(TypeCharacter.Johnny).NameKey;
            ferry.MaximumInteractionDistance = 3;
            ferry.quest01ItemsList = [Trash_Telephone, Trash_CashRegister, Trash_SewingMachine, Trash_Typewriter];
            ferry.quest02ItemsList = [(Resources_Rope, 5), (Resources_Nails, 12), (Resources_Cloth, 6), (Food_CannedFish, 4), (Resources_Soap, 3)];
            ferry.quest04ItemsList = [(Resources_Cigars, 2), (Resources_SilverSpoon, 3), Resources_Mirror, (Resources_Stamps, 2)];
            ferry.sceneNamesList = Places;
        });
    }
}
