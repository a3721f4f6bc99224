/*
 * Assembles a person at the spot out of components: a clip for the posture, a model, a friend's
 * marker and an interaction that offers talk within a distance of 2. When idle, the person says
 * the quest's lines kept under that name.
 */
namespace Tavrel.Content.Quests;

/// <summary>Somebody who stands, sits or lies there to be talked to.</summary>
internal sealed class QuestPerson(QuestStory story, string name, Spot spot, TypeCharacter who, Clip posture) : QuestThing(story, name, spot)
{
    protected override SceneObject? Make()
    {
        // Without a place nobody is made, and null is returned before any object exists.
        if (Locate(Name) is not { } place) return null;
        var person = new SceneObject(Key) { LocalPosition = place, LocalRotation = Euler.Of(Spot.Turn) };
        person.Add<ClipPlayer>(player => player.Add(posture, posture.Name));
        person.Add<Creature>(creature => creature.Model = People.Model(Cast.Smuggler));
        person.Add<ResourceController>();
        person.Mark(MarkerKind.Friend);
        person.Add<SimpleInteractionObject>(talk =>
        {
            talk.interactionType = InteractionType.None;
            talk.MaximumInteractionDistance = 2;
            talk.singleUse = false;
            talk.IgnoreAuto = true;
            talk.ObjectVerb = "Verb/Talk";
            talk.ObjectName = $"NPCs/{who}";
        });
        return person;
    }

    protected override void Idle() => Say(Story.Lines(Name + "/Idle"));
}
