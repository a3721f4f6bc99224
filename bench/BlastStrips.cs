/*
 * Sets something off in a scene, or kills an enemy there, and shoots twelve pictures at chosen
 * moments around it. Draw clears the scene of enemies first and, if the second word is a breed,
 * leaves the rest to DrawDeath. Both step the world by sixtieths of a second and draw unseen
 * frames between the pictures.
 */
using Tavrel.Content.Enemies;

namespace Tavrel.Bench;

/// <summary>A sheet of pictures of something that blows up, with somebody who stands too near.</summary>
internal static class BlastStrips
{
    private static readonly float[] moments = [-0.1f, 0.03f, 0.1f, 0.2f, 0.35f, 0.6f, 1, 1.6f, 3, 8, 20, 40];

    /// <param name="words">A scene, the name of what is set off there or a breed of which one dies there, and the hour.</param>
    public static void Draw(string[] words)
    {
        using var studio = new Studio(960, 540);
        PlaceSheets.Enter(words[0]);
        if (words.Length > 2) PlaceSheets.SetHour(World.Find<Daylight>()!, float.Parse(words[2]));
        var hero = PlayerMainCharacterController.Instance!.Object;
        // Goes through a copy, so that the list may change while its enemies are destroyed.
        foreach (var one in LocationSettings.Instance!.EnemyBaseControllers.ToArray()) one.Object.Destroy();
        if (Enum.TryParse<Breed>(words[1], out var breed))
        {
            DrawDeath(studio, hero, breed);
            return;
        }
        var charge = World.FindObject(words[1])!;
        hero.Position = charge.Position + new Vector3(6, 0, -2);
        var near = Catalogue.Template(Bestiary.Key(Breed.Guard))!.Copy(charge.Position + new Vector3(1.5f, 0, 3.4f)).Need<EnemyCharacterController>();
        var thing = charge.GetInChildren<InteractionObject>()!;
        // Time zero is when the interaction is over: with one of 2 seconds the count starts at -2,
        // and the first picture, at -0.1, comes after 1.9 seconds.
        float time = -thing.InteractionTime;
        Studio.Aim(charge.Position + new Vector3(1.5f, 0, 0));
        thing.ApplyInteraction();
        foreach (float moment in moments)
        {
            for (; time < moment; time += 1 / 60f)
            {
                // The window of 0.02 s is wider than a step of 0.0167 s, so the steps cannot jump
                // over it.
                if (time is > 0.02f and < 0.04f) near.TakeDamage(near.StartHealth, DamageType.None);
                World.Advance(1 / 60f);
                // Cleared between the step and the drawing, so that no prop is shown with its
                // mark.
                foreach (var prop in World.FindAll<Prop>()) prop.IsMarked = false;
                // A long interaction is stepped without drawing until its last second.
                if (time > -1) studio.Draw(isSeen: false);
            }
            studio.Shoot($"{moment:0.00} s");
        }
        studio.Save($"artifacts/blasts/{words[1]}.jpg", 3);
    }

    private static void DrawDeath(Studio studio, SceneObject hero, Breed breed)
    {
        var enemy = Put(breed, new(1.3f, 0, -1.3f));
        Put(Breed.Walker, new(2.6f, 0, -0.4f));
        Studio.Aim(enemy.Position, 0.6f);
        Pass(0.5f);
        enemy.TakeDamage(enemy.StartHealth, DamageType.None);
        float time = 0;
        foreach (float moment in (ReadOnlySpan<float>)[0.017f, 0.05f, 0.1f, 0.15f, 0.2f, 0.3f, 0.4f, 0.6f, 0.9f, 1.4f, 3, 6])
        {
            Pass(moment - time);
            time = moment;
            studio.Shoot($"{moment:0.00} s");
        }
        studio.Save($"artifacts/blasts/{breed}.jpg", 3);

        EnemyCharacterController Put(Breed kind, Vector3 beside) =>
            Catalogue.Template(Bestiary.Key(kind))!.Copy(hero.Position + beside).Need<EnemyCharacterController>();

        void Pass(float seconds)
        {
            // The tolerance keeps a remainder from rounding from costing one more frame: 0.017 s
            // takes a single frame, and the 0.0003 s left over is dropped.
            for (; seconds > 0.001f; seconds -= 1 / 60f)
            {
                World.Advance(1 / 60f);
                studio.Draw(isSeen: false);
            }
        }
    }
}
