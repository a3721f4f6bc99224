namespace Tavrel.Content.Places;

internal sealed partial class LowLull
{
    private const float Deck = -21, Chimney = -0.5f, ChimneyTop = 1.3f;

    /// <summary>Each looks over the long plank at the other, a little to the south, and covers nothing else.</summary>
    private static void Guns(Site site)
    {
        foreach (float side in (float[])[-1, 1])
        {
            float x = side * 8;
            site.Decorate(gunPost, new(x, Deck), 180, lift: Chimney - site.Land.Height(x, Deck));
            var gun = site.DefenceTurret(new(x, Deck), 180 + side * 72, range: 12, lift: ChimneyTop, damage: 16).Object;
            gun.Name = side < 0 ? "West gun" : "East gun";
            site.Ground.Add<QuestTurretController>(script =>
            {
                script.Turret = gun;
                script.quests = [LowLullUnderFire.QuestId];
            });
        }
        site.Ground.Add<SupperGuest>();
    }

    /// <summary>In the evening a crocodile smells the soup, and comes over the plank between the guns.</summary>
    private sealed class SupperGuest : Component
    {
        /// <summary>It waits until nobody stands on the gate roof.</summary>
        private const float InnerRoofs = -12;

        private static readonly Vector3 causeway = new(0, 0, -43), kitchen = new(-6, 0, 1);

        protected override void Started() => StartRoutine(Come());

        private static IEnumerator<Wait> Come()
        {
            yield return Wait.Until(static () => DayNightController.Instance?.currentStage is DayStages.Dusk or DayStages.Night
                && PlayerMainCharacterController.Instance is { Position.Z: > InnerRoofs });
            var tier = Bestiary.TierFor(GameManager.Instance!.Tier, Islands.Second);
            var guest = Catalogue.Template(Bestiary.Key(Breed.Crocodile, tier))!.Copy(causeway).Need<EnemyCharacterController>();
            guest.RollLoot();
            yield return Wait.Seconds(1);
            guest.StartPosition = kitchen;
        }
    }
}
