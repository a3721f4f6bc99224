using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Loot.Containers;

namespace Tavrel.Content.Places;

/// <summary>
/// Three rooms with number keys. Beside each hangs a picture of what is measured, and the number is on the chart of the nearest bed. In each lies one
/// thing that nobody has on him.
/// </summary>
internal sealed partial class PortLullGeneral
{
    private const float Ward = 1.35f, TowardsCamera = 145;

    private static void Locked(Site site, SceneObject dispensary, SceneObject linen, SceneObject records)
    {
        Lock(site, dispensary, "Dispensary", new(-7.4f, -25.6f), 90, thermometer, "375", bed: new(-6.2f, -30.4f), bedTurn: 20);
        Lock(site, linen, "Linen room", new(5.4f, -4.6f), 270, weight, "642", bed: new(4, -7.2f), bedTurn: 90);
        Lock(site, records, "Records", new(5.4f, 17.6f), 270, calendar, "0707", bed: new(3, 16.9f), bedTurn: 90);

        site.Container(MedicineCabinet, -14.8f, -25, "Dispensary cabinet 1", 180, tier: 4);
        site.Container(MedicineCabinet, -12.6f, -25, "Dispensary cabinet 2", 180, tier: 4);
        site.Container(Suitcase, -14.6f, -30.4f, "Dispensary shelf", 90).Treasures((Weapons_EsculapianPistol, 1), (Heal_PainkillerSyringe, 2));
        site.Put(Stock.LabBench, -10.6f, -30.8f);
        site.Container(Suitcase, 12.6f, -0.8f, "Linen basket", 180).Treasures((Clothes_TacticalBackpack, 1), (Heal_FirstAidKit, 1));
        site.Put(Stock.Shelf, 9, -0.8f);
        site.Put(Stock.Washing, 10, -5.8f, 170);
        site.Container(SupplyCrate, 12.6f, 20.8f, "Records crate", 220, tier: 4)
            .Treasures((WeaponUnique_TinLanceTier5, 1), (Resources_WeaponRepairKit, 1), (Heal_FirstAidKit, 1));
        site.Put(Stock.FilingCabinets, 8.6f, 21.3f);
        site.Put(Stock.FilingCabinets, 10.8f, 17, 0);
        site.Put(Stock.Papers[0], 11, 19, 40).WithRemarks("Verb/Read", "Discharged");
        site.Note(32, 9.2f, 19.4f); // for whoever has left his own drawer without it, or never lay there: no way leads to Saint Ada's
        Tubes(site, (-12, -28), (10, -3.6f), (10, 19));
    }

    private static void Lock(Site site, SceneObject doorway, string name, Vector2 keys, float turn, Model picture, string code, Vector2 bed,
        float bedTurn)
    {
        var door = Doors.Plain(doorway, name, Ward);
        door.Object.Add<GivesWay>();
        var sign = site.Keypad(keys, turn, code, "CodeLock/Note_Chart").Opens(door).Object.Part("Picture", picture);
        (sign.LocalPosition, sign.LocalRotation) = (new(0, 1.9f, 0), Euler.Of(TowardsCamera - turn));
        var chart = site.Put(Stock.Trolley, bed.X, bed.Y, bedTurn);
        chart.WithRemarks("Verb/Read", "Chart" + code);
        chart.Add<Unread>();
    }

    /// <summary>Whoever stands at it reads it before he tries the keypad beside it.</summary>
    private sealed class Unread : EventOnApplyInteraction
    {
        public override bool IsOnlyWords => true;

        public override void OnApply() => Object.Need<InteractionObject>().HasNews = false;

        protected override void Started() => Object.Need<InteractionObject>().HasNews = true;
    }

    /// <summary>A docker who strikes at somebody before the door goes through it.</summary>
    private sealed class GivesWay : Component
    {
        private const float Near = 2.2f, SecondsBetweenLooks = 0.25f;

        protected override void Started() => Every(SecondsBetweenLooks, Look);

        private void Look()
        {
            var door = Object.Need<DoorObject>();
            if (door.IsOpen || PlayerMainCharacterController.Instance is not { } hero || Vector3.Distance(hero.Position, Position) > Near) return;
            foreach (var one in LocationSettings.Instance?.EnemyBaseControllers ?? [])
                if (one is EnemyCharacterController { IsDead: false, LocalizationNameKey: nameof(Breed.Bruiser) }
                    && one.MovementController.State == BaseMovementController.CharacterState.Attacking
                        && Vector3.Distance(one.Position, Position) < 2 * Near)
                {
                    SoundSource.PlayAt(Audio.Clip("door-breaks"), Position);
                    door.OpenDoor();
                    return;
                }
        }
    }
}
