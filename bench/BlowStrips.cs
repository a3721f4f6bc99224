/*
 * Shows each weapon used beside an enemy, on a sheet of its own. Every weapon starts in a newly
 * entered scene, where it is added, used and given 80 frames before the key goes down. The
 * pictures then follow three frames apart while the key stays held.
 */
using Tavrel.Content.Enemies;

namespace Tavrel.Bench;

/// <summary>Pictures of a blow or a shot with each weapon, from the key on, as the player sees them.</summary>
internal static class BlowStrips
{
    private const float Frame = 1 / 60f;
    private const int Pictures = 12, Columns = 4, FramesBetween = 3, UntilTheViewRests = 80;

    public static void Draw(string[] weapons)
    {
        using var studio = new Studio(1280, 720);
        foreach (string weapon in weapons)
        {
            PlaceSheets.Enter("LevelJungleEasy");
            var hero = PlayerMainCharacterController.Instance!;
            var name = Enum.Parse<ItemName>("Weapons_" + weapon);
            InventoryManager.AddItem(name);
            InventoryManager.Find((uint)name)!.Use();
            var foe = Catalogue.Template(Bestiary.Key(Breed.Walker))!.Copy(hero.Position + new Vector3(1.2f, 0, 0.6f)).Need<EnemyCharacterController>();
            foe.Health = foe.StartHealth = 200;
            for (int i = 0; i < UntilTheViewRests; i++) Step();
            Controls.Press(Key.Space);
            for (int picture = 0; picture < Pictures; picture++)
            {
                // Shot before the steps, so picture 0 shows the moment of the key, and the last
                // one 11 * 3 / 60 = 0.55 s after it.
                studio.Shoot($"{weapon} {picture * FramesBetween * Frame:0.00} s");
                for (int i = 0; i < FramesBetween; i++) Step();
            }
            studio.Save($"artifacts/blows/{weapon}.jpg", Columns);
            // Let go here, or the next weapon would begin with the key already down.
            Controls.Release(Key.Space);

            void Step()
            {
                World.Advance(Frame);
                studio.Draw(isSeen: false);
            }
        }
    }
}
