/*
 * Registration puts a template for each tier of guest, and for each tier and trade of marcher,
 * into the catalogue, then adds two controls to Home. The controls name their enemies by keys from
 * the same two key methods, so both sides must change together. The hero's tier is read when the
 * site is set up, not at registration.
 */
namespace Tavrel.Content.Enemies;

/// <summary>Who comes to Home uninvited: the night guest, and a whole shift on its way across.</summary>
[ContentModule]
internal static class HomeAttacks
{
    /// <summary>The first faces the third, the second the fourth; each line crosses the house.</summary>
    private static readonly Vector2[] entries = [new(-6, 52), new(-46, 7), new(-5, -21), new(3, 7)];
    private static readonly Vector2 gate = new(-27, -5.4f);

    private static readonly Trade[] marchers = [Trade.Woodcutter, Trade.Miner, Trade.Storeman, Trade.Clerk, Trade.Bather];

    public static void Register()
    {
        foreach (var tier in Bestiary.Tiers)
        {
            // The template is built in a lambda that keeps the tier of its own turn of the loop.
            Catalogue.Add(GuestKey(tier), () => EnemyTemplate.Build<AdditionalControllerNightGuests, EnemyCharacterController>(
                Bestiary.SpeciesOf(Breed.NightGuest, tier), savedAs: null));
            foreach (var trade in marchers)
                Catalogue.Add(MarcherKey(tier, trade), () => EnemyTemplate.Build<AdditionalControllerZombieWave, InheritorCharController>(
                    Bestiary.SpeciesOf(Breed.Walker, tier, trade), savedAs: null));
        }
        Atlas.AddTo(SceneName.Home, site =>
        {
            NightGuests(site);
            Wave(site);
        });
    }

    /// <summary>
    /// Without a game manager the hero counts as T0 before the tier for Home is worked out.
    /// </summary>
    private static Tier HeroTier => Bestiary.TierAtHome(GameManager.Instance?.Tier ?? Tier.T0);

    private static string GuestKey(Tier tier) => $"Enemies/Home/NightGuest_{tier}";

    private static string MarcherKey(Tier tier, Trade trade) => $"Enemies/Home/{trade}_{tier}";

    private static void NightGuests(Site site) => site.Point("NightGuestsControl", default).Add<NightGuestsControl>(guests =>
    {
        guests.typeOfEnemies = [GuestKey(GameManager.DoRestartHeroAfterDeath ? Tier.T1 : HeroTier)]; // whoever wakes with nothing can still see him off
        guests.parentNG = new("NightGuestsParent", guests.Object);
        // The gate and the first three entries make four points; the last entry, (3, 7), serves
        // the wave alone.
        guests.destroyPoints = site.Points([gate, .. entries[..3]]);
        // The second coordinate of a plan point becomes Z, so the guest appears at (-27, 0, -5.4).
        guests.spawnPoint = new(gate.X, 0, gate.Y);
        guests.bellSound = EnemyTemplate.Sound("doorbell");
        guests.Object.Add<SoundSource>();
    });

    private static void Wave(Site site) => site.Point("MonsterControl", default).Add<ZombieWaveControl>(wave =>
    {
        // One key for each trade, all in one tier: a miner in T2 gives "Enemies/Home/Miner_T2".
        wave.typeOfEnemies = Array.ConvertAll(marchers, trade => MarcherKey(HeroTier, trade));
        wave.countZombiesForSpawn = 16;
        wave.spawnerPoints = [.. site.Points(entries)];
        wave.parentZombies = site.Point("ZombiesWaveParent", default);
        wave.screamZombies = EnemyTemplate.Sound("queue");
        wave.Object.Add<SoundSource>();
    });
}
