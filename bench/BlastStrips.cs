using Tavrel.Content.Enemies;

namespace Tavrel.Bench;

/// <summary>A sheet of pictures of something that blows up, with somebody who stands too near.</summary>
internal static class BlastStrips
{
    private static readonly float[] moments = [-0.1f, 0.03f, 0.1f, 0.2f, 0.35f, 0.6f, 1, 1.6f, 3, 8, 20, 40];

    /// <param name="words">A scene, the name of what is set off there, and the hour.</param>
    public static void Draw(string[] words)
    {
        using var studio = new Studio(960, 540);
        PlaceSheets.Enter(words[0]);
        if (words.Length > 2) PlaceSheets.SetHour(World.Find<Daylight>()!, float.Parse(words[2]));
        var charge = World.FindObject(words[1])!;
        var hero = PlayerMainCharacterController.Instance!.Object;
        hero.Position = charge.Position + new Vector3(6, 0, -2);
        foreach (var one in LocationSettings.Instance!.EnemyBaseControllers.ToArray()) one.Object.Destroy();
        var near = Catalogue.Template(Bestiary.Key(Breed.Guard))!.Copy(charge.Position + new Vector3(1.5f, 0, 3.4f)).Need<EnemyCharacterController>();
        var thing = charge.GetInChildren<InteractionObject>()!;
        float time = -thing.InteractionTime;
        Studio.Aim(charge.Position + new Vector3(1.5f, 0, 0));
        thing.ApplyInteraction();
        foreach (float moment in moments)
        {
            for (; time < moment; time += 1 / 60f)
            {
                if (time is > 0.02f and < 0.04f) near.TakeDamage(near.StartHealth, DamageType.None);
                World.Advance(1 / 60f);
                foreach (var prop in World.FindAll<Prop>()) prop.IsMarked = false;
                if (time > -1) studio.Draw(isSeen: false);
            }
            studio.Shoot($"{moment:0.00} s");
        }
        studio.Save($"artifacts/blasts/{words[1]}.jpg", 3);
    }
}
