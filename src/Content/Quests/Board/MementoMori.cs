/*
 * Tells the story of a leaking cold store in a ship's laboratory: find and put on a gas mask, seal
 * the leak, read the note, remind Quill, fight off the staff and take the coat. Write lists the
 * steps in order, then attaches two scripts to the laboratory. ColdStore sets up the repair script
 * with two doors in one place, one sound and one leaking, and the gas. Steps and script meet only
 * through shared strings: the messages Leaks and MayBeMended, and the object name StoreName.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>Somebody in the hold of the Constant has forgotten something, and the note that says what lies behind a leak of gas.</summary>
internal sealed class MementoMori() : NoticeStory("Side_MementoMori")
{
    private const string StoreName = "Leaking cold store", Leaks = "ColdStoreLeaks", MayBeMended = "ColdStoreMayBeMended";

    /// <summary>
    /// Points on the floor: Y here becomes z in the scene. The room, its doors and the steps around
    /// it are offsets from store, so they move together; the janitor's chest and the locker have
    /// fixed places and don't.
    /// </summary>
    private static readonly Vector2 store = new(-16.4f, 3.2f), section = new(-8.4f, 6.2f);

    protected override void Write()
    {
        HangsOnBoard(AnnouncementType.Dark_grey, level: 12);
        const SceneName Laboratory = SceneName.Cargo_Ship_Inside;
        // Every step below names this cue, from the descent to the coat. A new step needs it too,
        // or the way into the laboratory isn't asked for while that step runs.
        var hatch = Cue(SceneName.Cargo_Ship, "ShowLabEnter");
        Staged mask = Cue(Laboratory, "MementoMori:GasMaskStatic"), leak = Cue(Laboratory, Leaks);

        Go("Descend", Laboratory).With(hatch);
        var quill = Person(TypeCharacter.Quill, At(section.X, section.Y, turn: 140));
        quill.Vanishes = true;
        Rummage("Mask", Clothes_GasMask, neededAt: At(store.X, store.Y - 1.4f)).With(hatch, mask, leak, quill);
        Wear("Wear", Clothes_GasMask).With(hatch, mask, leak);
        // Used both as the price of the repair and as the contents of the janitor's chest, so the
        // chest holds just what the repair takes.
        ItemSet[] patch = [(Resources_ScrapMetal, 4), Resources_DuctTape];
        // The door is looked up by name, inactive ones included, because Door switches off what it
        // builds.
        Repair("Seal", Machine("ColdStore", At(store.X, store.Y - 1), _ => World.FindObject(StoreName, inactiveToo: true)), patch)
            .From(Box("Janitor", Containers.ToolChest, At(-11.6f, 2.8f, turn: 220), patch)).With(hatch, Cue(Laboratory, MayBeMended));

        // A ship that has sailed meanwhile comes back with its leak.
        var isMended = Extra(At(store.X, store.Y - 1), _ => Mended());
        var note = Prop("Memo", PropModels.Letter, At(store.X, store.Y - 1.2f), "Verb/Read");
        note.Vanishes = true;
        Use("Note", note).With(hatch, isMended);
        Talk("Remind", quill).With(hatch, isMended);
        Defend("Personnel", At(3, 6), (Trade.Clerk, 3)).With(hatch, quill);
        Use("Resign", LeftLying("Coat", QuestProps.FoldedCoat, At(section.X, section.Y), Clothes_InstituteCoat)).With(hatch);

        Reward(experience: 500, gold: 5, (Heal_Antidote, 2));
        // Sets the scene again for the two scripts that follow, whatever the steps did before.
        In(Laboratory);
        Script<CargoShipRepairQuestHelper>(ColdStore);
        Script<MementoMoriHelper>((_, set) =>
        {
            var locker = set.Site.Locker(-18.3f, -5.4f, "Miss Fenn's locker", turn: 90).Holding((Food_Soup, 1));
            locker.Name = MementoMoriHelper.Laborant;
            set.Site.Put(Stock.LabBench, section.X - 0.4f, section.Y + 1.2f, 180);
        });
    }

    private static SceneObject Mended()
    {
        // Relies on ColdStore's script being in the scene already; without it, the next line fails
        // on null.
        var script = World.Find<CargoShipRepairQuestHelper>()!;
        script.Finish();
        return new("Cold store is mended");
    }

    private void ColdStore(CargoShipRepairQuestHelper script, StageSet set)
    {
        script.EnableDoorMessage = Leaks;
        script.EnableRepairMessage = MayBeMended;
        script.SaveName = "MementoMori_ColdStore";
        set.Site.Put(QuestProps.ColdStore, store.X, store.Y, 180);
        // Both doors stand in the same spot and come from Door switched off. Only the sound one is
        // switched on here, so the two don't show at once.
        script.StandartObject = Door("Cold store");
        script.StandartObject.SetActive(true);

        var leaking = script.RepairObject = Door(StoreName);
        leaking.Add<Animator>(animator => animator.Controller = QuestProps.ColdStoreOpens);
        leaking.ToRepair(Id, Term("ColdStore/Name"), RepairOptions.Set3, Resources_MetalBarrel).Add<MementoMoriOnApplyInteraction>();
        // Must follow ToRepair, which makes the door repairable. Interaction starts off, so it
        // can't be mended from the outset.
        leaking.Need<RepairObject>().CanInteract = false;
        set.Root.Add<MementoMori_RQH_State3Action>(leak =>
        {
            leak.GasCloud = leaking.Emits(ParticleStyle.Poison with { Glows = true, SizeFrom = 0.2f, SizeTo = 0.5f, Rise = 0.2f }, 12,
                new(0, 0.4f, 1.5f), always: true, extent: new(3, 0.3f, 2.4f));
            leak.GasStream = leaking.Emits(ParticleStyle.Poison with { Glows = true, SizeFrom = 0.1f }, 9, new(0.5f, 1.1f, 0.1f), always: true,
                push: new(0, 0, -2));
            leak.GasStream.Object.Sounds("gas-hiss", always: true);
            // The gas volume is a child of the leaking door, as the cloud and the stream belong to
            // it, so harm and haze keep to the same place.
            leak.Trap = new SceneObject("Gas", leaking).WithVolume(3.4f, 3, ahead: 1.4f).Add<TrapDamage>(gas =>
            {
                gas.DamagePlayer = true;
                gas.PDamage = 7;
                gas.PDamageType = DamageType.ToxicGas;
            });
        });

        SceneObject Door(string name)
        {
            var door = new SceneObject(name, set.Root) { LocalPosition = new(store.X, 0, store.Y - 0.5f), LocalRotation = Euler.Of(180) }.Off();
            door.Part("Door", QuestProps.ColdStoreDoor).LocalPosition = new(-0.8f, 0, 0);
            return door;
        }
    }
}
