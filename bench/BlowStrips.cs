using Tavrel.Content.Enemies;

namespace Tavrel.Bench;

/// <summary>Strips of pictures of a blow or a shot with each weapon, as the player sees them.</summary>
internal static class BlowStrips
{
    private const float Frame = 1 / 60f;
    private const int Pictures = 5, FramesBetween = 2;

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
            for (int i = 0; i < 20; i++) Step();
            int dealt = 0;
            hero.OnDamageDealtActual += (_, _, _, _) => dealt++;
            Controls.Press(Key.Space);
            for (int i = 0; i < 200 && dealt == 0; i++) Step();
            Controls.Release(Key.Space);
            for (int picture = 0; picture < Pictures; picture++)
            {
                studio.Shoot($"{weapon} {picture * FramesBetween * Frame:0.00} s");
                for (int i = 0; i < FramesBetween; i++) Step();
            }
            studio.Save($"artifacts/blows/{weapon}.jpg", 5);

            void Step()
            {
                World.Advance(Frame);
                studio.Draw(isSeen: false);
            }
        }
    }
}
