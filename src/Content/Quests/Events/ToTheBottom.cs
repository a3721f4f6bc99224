using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>The pump room of the Constant is full of sea, and the pump is in it. So are two who have never stopped bailing.</summary>
internal sealed class ToTheBottom() : QuestStory(ToTheBottomHelper.Quest)
{
    private const SceneName Laboratory = SceneName.Cargo_Ship_Inside;

    protected override void Write()
    {
        TurnsUp(SceneName.Cargo_Ship, LocationNameKey.FieldLaboratory, level: 14);

        // A ship that has sailed meanwhile comes back with its hatch barred.
        Staged hatch = Cue(SceneName.Cargo_Ship, "ShowLabEnter"), flood = Cue(Laboratory, "ToTheBottom:ShowDoor");
        Go("Descend", Laboratory).With(hatch);
        var assistant = Person(TypeCharacter.Assistant, At(11, 5.7f, turn: 200));
        Rummage("Card", Resources_LaboratoryKeyCard, neededAt: assistant.Spot)
            .With(hatch, flood, assistant, Cue(Laboratory, "ToTheBottom:AddKeyCard"));
        Deal("Door", assistant, Resources_LaboratoryKeyCard).With(hatch, flood); // who brings a card has never looked for one
        Use("Pump", Resident(PumpRoom.Console)).With(hatch, assistant);
        Kill("Below", At(17, 5), (Trade.Clerk, 2)).With(hatch, assistant);
        ItemSet[] boards = [(Resources_WoodPlank, 6), (Resources_Nails, 8)];
        Repair("Crack", Machine("Crack", At(17, 6.6f), _ => World.FindObject(PumpRoom.Crack)), boards)
            .From(Box("Locker", Containers.ToolChest, At(13.9f, 2.9f, turn: 60), boards)).With(hatch, assistant);

        Reward(experience: 520, gold: 10, (Resources_ArmorRepairKit, 2));
        In(Laboratory);
        Script<ToTheBottomHelper>((script, set) =>
        {
            script.KeyCard = (int)Resources_LaboratoryKeyCard;
            PumpRoom.Build(script, set, Term("Crack/Name"));
        });
    }
}
