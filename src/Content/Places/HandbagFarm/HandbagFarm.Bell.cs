/*
 * Sets the table around the dinner bell and rings it. Dinner makes six lures as children of the
 * bell, and DinnerBell.Ring plays the sound and sets off the lures it finds among its children.
 * The visitor's hand, the opening film and the keeper's timer all end in Ring.
 */
namespace Tavrel.Content.Places;

/// <summary>Dinner: the bell calls every crocodile to the bridge. A late keeper rings it each third minute, for as long as he stands.</summary>
internal sealed partial class HandbagFarm
{
    private const int Guests = 6;

    private static void Dinner(Site site)
    {
        var bell = site.Decorate(bellFrame, new(0, 1.3f), 150, lift: -site.Land.Height(0, 1.3f)).Object;
        bell.Name = "Dinner bell";
        for (int guest = 0; guest < Guests; guest++)
        {
            var table = new SceneObject("Place at the table", bell);
            // Integer division makes three pairs on opposite sides of the bridge: guests 0 and 1
            // get z -2, 2 and 3 get 0, 4 and 5 get 2.
            table.Position = new(guest % 2 == 0 ? -9.6f : 9.6f, 0, guest / 2 * 2 - 2);
            table.Add<Lure>(call => { call.Calls = [nameof(Breed.Crocodile)]; call.Reach = 60; });
        }
        bell.Reusable("Verb/Ring", "Thing/DinnerBell").IsRisky = true;
        bell.Add<DinnerBell>().Keeper =
            Bestiary.Place(Bestiary.Key(Breed.Walker, Bestiary.TierFor(GameManager.Instance?.Tier ?? Tier.T0, site.Island), Trade.Storeman),
                -9.4f, -5.6f, 60, "Late keeper");
    }

    /// <summary>
    /// The cue looks the bell up only when it fires, 5.6 seconds in and during the second shot; if
    /// none is found, nothing rings.
    /// </summary>
    private static void Sight(Site site) => FirstSight.Show(site, SceneName.Abandoned_Crocodile_Nursery, seconds: 9.6f, film => film
        .Look(0, new(0, 0, 29), seconds: 2, distance: 1.3f).Caption(1.6f, "HandbagFarm/Sight_1")
        .Look(4.4f, new(0, 0, 0), seconds: 1.6f).Cue(5.6f, () => World.Find<DinnerBell>()?.Ring()).Caption(5.6f, "HandbagFarm/Sight_2"));

    internal sealed class DinnerBell : EventOnApplyInteraction
    {
        private const float SecondsBetweenMeals = 180;

        public SceneObject? Keeper;

        public override void OnApply() => Ring();

        public void Ring()
        {
            SoundSource.PlayAt(Audio.Clip("handbell"), Position);
            foreach (var place in Object.GetAllInChildren<Lure>()) place.SetOff();
        }

        protected override void Started() => Every(SecondsBetweenMeals, () =>
        {
            // Asked anew at each turn of the timer, so a missing, dead or hunting keeper only
            // skips that meal. Ringing by hand doesn't ask about him.
            if (Keeper.OrNone()?.Get<EnemyCharacterController>() is { IsDead: false, movementController.isHunting: false }) Ring();
        });
    }
}
