/*
 * Runs the game's managers and a hero without the full game, on a clock the tests move and a
 * preferences folder of their own. The constructor sets the clock and registers the content, then
 * Start builds the world; Restart quits that world and calls Start again on the same folder, so
 * what was saved comes back. Hero and all that hangs on it are replaced then, so read them through
 * the properties again. Dispose ends the use of the folder and deletes it.
 */
using Tavrel.Content;

namespace Tavrel.Game.Tests.Items;

/// <summary>A hero with his belongings in an empty world, and the real items to give him.</summary>
public sealed class Survivor : IDisposable
{
    private sealed class Body : Component, IHeroBody
    {
        public int Damage;
        public bool IsDead { get; set; }
        public void Suffer(int damage, string cause) => Damage += damage;
    }

    private readonly string folder = Directory.CreateTempSubdirectory("lull-test-").FullName;
    private readonly SettableTime device = new(new(2026, 12, 26, 12, 0, 0, DateTimeKind.Utc));

    public Survivor()
    {
        TrustedClock.Device = device;
        GameContent.Register();
        Start();
    }

    public SceneObject Hero { get; private set; } = null!;
    /// <summary>
    /// Not emptied by a restart, so notices from earlier worlds stay in the list.
    /// </summary>
    public List<string> Told { get; } = [];
    public GameManager Game => GameManager.Instance!;
    public StatsCollection Stats => Hero.Need<InventoryPlayer>().stats;
    public ItemCollectionBase Bag => ItemCollectionBase.FindByName("Inventory")!;
    public CharacterUI Worn => Hero.Need<InventoryPlayer>().characterUI!;
    public int Damage => Hero.Need<Body>().Damage;

    public float this[StatDefinition? stat] => Stats.Get(stat)!.currentValue;

    /// <summary>The stack that holds it now.</summary>
    public InventoryItemBase Give(ItemName name, uint amount = 1)
    {
        var stored = new List<InventoryItemBase>();
        Assert.True(InventoryManager.AddItem(ItemPieces.Of(name, amount), stored));
        // When the amount is spread over several stacks, this is the last one stored to.
        return stored[^1];
    }

    public void Learn(StatDefinition? perk, float value) => Stats.Get(perk)!.SetCurrentValueRaw(value);

    public void Pass(float seconds)
    {
        // Device clock and world move together in whole steps of a tenth, so other lengths are
        // rounded up: 0.25 seconds takes three steps, 0.3 in all.
        for (float t = 0; t < seconds; t += 0.1f)
        {
            device.Pass(0.1f);
            World.Advance(0.1f);
        }
    }

    public void Restart(int secondsAway = 0)
    {
        // The world quits before the clock moves, so the time away passes while no game is
        // running.
        World.Quit();
        device.Pass(secondsAway);
        Start();
    }

    public void Dispose()
    {
        // The preferences are closed before their folder is deleted, and the static clock gets an
        // ordinary device back for later tests.
        Preferences.Close();
        TrustedClock.Device = new SteadyTime();
        Directory.Delete(folder, recursive: true);
    }

    private void Start()
    {
        World.Begin(1);
        // Opened before the managers and the hero are added, since they load their records from
        // it.
        Preferences.Open(folder);
        new SceneObject("GameManager").Add<GameManager>();
        new SceneObject("Belongings").Add<Belongings>();
        Hero = new SceneObject("Hero");
        Hero.Add<Collider>(body => { body.IsVolume = true; body.Form = ColliderShape.Capsule(0.4f, 1.8f); });
        Hero.Add<Body>();
        Hero.Add<InventoryPlayer>();
        Hero.Add<Player>();
        InventoryNoticeMessage.Shown += notice => Told.Add(notice.text);
        // A few short frames let the components start and load; the window must exist before a
        // test goes on.
        for (int i = 0; i < 4; i++) World.Advance(0.02f);
        Assert.NotNull(InventoryWindow.Instance);
    }
}
