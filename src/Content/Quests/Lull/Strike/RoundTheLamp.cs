/*
 * Seats people on stools round a lantern for as long as the object is switched on. Lamp and stools
 * are built once; each switching on pairs people with seats, and each person seated leaves an
 * action in getUp that undoes it when the object is switched off. People has to be set before the
 * first switching on.
 */
namespace Tavrel.Content.Quests;

/// <summary>While it is shown, people sit round it, the first with his face to the viewer and each with a mug. Then each is back where he was.</summary>
internal sealed class RoundTheLamp : Component
{
    private const float Radius = 1.35f;

    /// <summary>Degrees from north. The side from which they are seen stays open.</summary>
    private static readonly int[] seats = [316, 16, 76, 196, 256];

    private readonly List<Action> getUp = [];

    public Func<IEnumerable<SceneObject>> People = null!;

    protected override void Created()
    {
        Object.Part("Lamp", Stock.Lantern);
        new SceneObject("Light", Object) { LocalPosition = new(0, 0.7f, 0) }.Add<PointLight>(lamp =>
        {
            lamp.Light = new(4.2f, 2.8f, 1.2f);
            lamp.Reach = 6;
            lamp.Halo = 0.7f;
        });
        foreach (int seat in seats) Object.Part("Stool", Stock.Stool).LocalPosition = Place(seat);
    }

    protected override void SwitchedOn()
    {
        // Zip ends with the shorter list: with three people two stools stay empty, and a sixth
        // person stays where he is.
        foreach (var (who, seat) in People().Zip(seats)) SitDown(who, seat);
    }

    protected override void SwitchedOff()
    {
        foreach (var rise in getUp) rise();
        // Otherwise the next switching off would also put people back where they stood before an
        // earlier sitting.
        getUp.Clear();
    }

    private static Vector3 Place(int seat) => Vector3.Transform(Vector3.UnitZ, Euler.Of(seat)) * Radius;

    private void SitDown(SceneObject who, int seat)
    {
        // Place, turn and tool are read before anything is changed, since getting up restores just
        // these.
        var (stood, yaw, body) = (who.Position, who.Yaw, who.Need<Creature>());
        var held = body.Tool;
        // Half a turn from the seat's own angle faces the lamp: seat 16 looks towards 196.
        Put(Position + Place(seat), seat + 180);
        body.Manner += Sit;
        body.Tool = QuestProps.Mug;
        HoldWeapon(false);
        getUp.Add(() =>
        {
            if (who.IsDestroyed) return;
            body.Manner -= Sit;
            body.Tool = held;
            HoldWeapon(true);
            Put(stood, yaw);
        });

        // The seat's angle shifts the clock, so that neighbours don't move in unison.
        void Sit(Pose pose) => Postures.Seated.Sample((float)GameTime.Now + seat, pose);

        void Put(Vector3 place, float turn)
        {
            if (who == Traveller.Hero) Traveller.Place(place);
            else who.Position = place;
            who.Yaw = turn;
        }

        void HoldWeapon(bool isHeld) => who.Get<PlayerMainCharacterController>()?.currentBodyController.OrNone()?.WeaponMountSlotPosition.SetActive(isHeld);
    }
}
