namespace Tavrel.Content.Places;

internal sealed partial class LowLull
{
    /// <summary>On the gate roof.</summary>
    private static readonly string[] Stores = ["Crate of supper", "Sacks of supper"];

    private const float Deck = -21, Chimney = -0.5f, ChimneyTop = 1.3f;

    /// <summary>Each looks over the long plank at the other, a little to the south, and covers nothing else.</summary>
    private static void Guns(Site site)
    {
        foreach (float side in (float[])[-1, 1])
        {
            float x = side * 8;
            site.Decorate(gunPost, new(x, Deck), 180, lift: Chimney - site.Land.Height(x, Deck));
            var gun = site.DefenceTurret(new(x, Deck), 180 + side * 72, range: 12, lift: ChimneyTop, damage: 34).Object;
            gun.Name = side < 0 ? "West gun" : "East gun";
            site.Ground.Add<QuestTurretController>(script =>
            {
                script.Turret = gun;
                script.quests = [LowLullUnderFire.QuestId];
            });
        }
        site.Ground.Add<SupperGuest>();
    }

    /// <summary>
    /// In the evening a crocodile smells the soup, and comes over the plank between the guns. Where there is no plank, it eats what lies on the gate
    /// roof.
    /// </summary>
    private sealed class SupperGuest : Component
    {
        /// <summary>The crocodile waits until the hero has left the gate roof behind.</summary>
        private const float InnerRoofs = -12;

        private const float AtTable = 2.2f, SecondsOfSupper = 6;

        /// <summary>What the guns shoot farther away than this from the hero, he has had no part in.</summary>
        private const float Involved = 12;

        private static readonly Vector3 causeway = new(0, 0, -43), kitchen = new(-6, 0, 1), stores = new(-3, 0, -29);

        private readonly NavPath way = new();

        protected override void Started() => StartRoutine(Come());

        private IEnumerator<Wait> Come()
        {
            // Whoever came on an earlier evening has gone home by now. It would lie in wait on the causeway, below a sign that bids welcome.
            yield return Wait.For(WaveSpawner.UntilPlaceIsReady(0.1f));
            foreach (var left in World.FindAll<EnemyCharacterController>())
            {
                if (left.IsDead || left.LocalizationNameKey != nameof(Breed.Crocodile)) continue;
                left.Remove();
                left.Object.Destroy();
            }
            yield return Wait.Until(static () => DayNightController.Instance?.currentStage is DayStages.Dusk or DayStages.Night
                && PlayerMainCharacterController.Instance is { Position.Z: > InnerRoofs });
            var tier = Bestiary.TierFor(GameManager.Instance!.Tier, Islands.Second);
            var guest = Catalogue.Template(Bestiary.Key(Breed.Crocodile, tier))!.Copy(causeway).Need<EnemyCharacterController>();
            guest.RollLoot();
            int worth = guest.Experience;
            guest.Experience = 0;
            yield return Wait.Seconds(1);
            while (guest is { IsDestroyed: false, IsDead: false })
            {
                guest.Experience = guest.DistanceToPlayer < Involved ? worth : 0;
                bool hasWay = NavQuery.Find(guest.Position, kitchen, way);
                guest.StartPosition = hasWay ? kitchen : stores;
                if (!hasWay && Vector3.Distance(guest.Position, stores) < AtTable)
                {
                    yield return Wait.Seconds(SecondsOfSupper);
                    if (!guest.IsDead) Eat();
                    guest.StartPosition = causeway;
                    yield break;
                }
                yield return Wait.Seconds(0.5f);
            }
        }

        private static void Eat()
        {
            foreach (string store in Stores) World.FindObject(store)?.Destroy();
            Status.Instance?.AddQuestMessage("LowLull/StoresAreGone");
        }
    }
}
