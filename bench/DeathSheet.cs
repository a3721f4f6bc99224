/*
 * Kills the hero beside an enemy and shoots five pictures of it, one row for each set of clothes
 * and one sheet for each scene. The scene is entered anew for each row, since the hero is dead
 * after the last. Words with a "+" are clothes, the others scenes.
 */
using Tavrel.Content.Enemies;

namespace Tavrel.Bench;

/// <summary>The hero's death as the time card shows it: as he falls, and as he lies. A row for each set of clothes.</summary>
internal static class DeathSheet
{
    private const float Frame = 1 / 60f;

    /// <param name="words">Scenes, and clothes joined by "+".</param>
    public static void Draw(string[] words)
    {
        using var studio = new Studio(1280, 720);
        string[] clothes = [.. words.Where(word => word.Contains('+'))];
        foreach (string scene in words.Except(clothes))
        {
            // A "+" alone splits into no garments, so without clothes given there are four rows in
            // what he already wears.
            foreach (var (row, dress) in (clothes.Length > 0 ? clothes : ["+", "+", "+", "+"]).Index())
            {
                PlaceSheets.Enter(scene);
                var hero = PlayerMainCharacterController.Instance!;
                foreach (string garment in dress.Split('+', StringSplitOptions.RemoveEmptyEntries))
                {
                    var name = Enum.Parse<ItemName>("Clothes_" + garment);
                    InventoryManager.AddItem(name);
                    InventoryManager.Find((uint)name)!.Use();
                }
                // The foe stands 1.1 m away in another direction for each row: 20, 100, 180 and
                // 260 degrees for the first four.
                var side = Vector3.Transform(new(0, 0, 1.1f), Euler.Of(row * 80 + 20));
                var foe = Catalogue.Template(Bestiary.Key(Breed.Walker))!.Copy(hero.Position + side).Need<EnemyCharacterController>();
                foe.Health = foe.StartHealth = 200;
                Pass(0.3f);
                hero.Object.Yaw = Euler.Yaw(foe.Position - hero.Position);
                Pass(0.6f);
                hero.TakeDamage(10000, DamageType.Hit);
                // Each wait follows the last, so the pictures come about 0.15, 0.4, 0.7, 1.2 and
                // 5.2 s after the blow, while the caption gives only the wait.
                foreach (float wait in (ReadOnlySpan<float>)[0.15f, 0.25f, 0.3f, 0.5f, 4])
                {
                    Pass(wait);
                    studio.Shoot($"{dress} {wait:0.00} s");
                }
            }
            studio.Save($"artifacts/deaths/{scene}.jpg", 5);
        }

        void Pass(float seconds)
        {
            for (; seconds > 0; seconds -= Frame)
            {
                World.Advance(Frame);
                studio.Draw(isSeen: false);
            }
        }
    }
}
