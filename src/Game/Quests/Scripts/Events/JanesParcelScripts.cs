/*
 * Puts a parcel's carton into the place for three courier quests. CartonController does the work
 * at the start, and each subclass supplies a quest id and a template path. The reaction class
 * beside each controller is given that controller's Signed message, so the two must stay paired.
 */
using Tavrel.Game.Interaction;

namespace Tavrel.Game.Quests;

/// <summary>Brings the carton of a quest's parcel into the place, until the quest's counter "State" says that it has been taken.</summary>
public abstract class CartonController(string questId, string template) : QuestScript
{
    /// <summary>
    /// Null until the start row has run, and still null afterwards if the quest isn't active, its
    /// counter isn't 0 or the template isn't found.
    /// </summary>
    public SceneObject? questObjects { get; private set; }

    protected override Listening Listens => Listening.FromStart;

    protected override void Describe()
    {
        var quest = Journal(questId);
        AtStart.If(quest.Active & quest.Counts("State", state => state == 0)).Do(() => questObjects = Catalogue.Template(template)?.Copy(Object));
    }
}

public sealed class CantDenyJane_Controller() : CartonController("Event_CantDenyJane", Carton)
{
    public const string Carton = "CantDenyJane/CantDenyJane_CartonBox", Signed = "CantDenyJane:Signed";
}

/// <summary>Stands on the carton.</summary>
public sealed class JanesCartonOnApplyInteraction() : QuestStepReaction(CantDenyJane_Controller.Signed);

public sealed class CantDenyJaneSecond_Controller() : CartonController("Event_CantDenyJaneSecond", Carton)
{
    public const string Carton = "CantDenyJaneSecond/CantDenyJane_CartonBoxSecond", Signed = "CantDenyJaneSecond:Signed";
}

public sealed class JanesSecondCartonOnApplyInteraction() : QuestStepReaction(CantDenyJaneSecond_Controller.Signed);

public sealed class RealCourierJobController() : CartonController("Side_RealCourierJob", Carton)
{
    /// <summary>
    /// The path is looked up as it stands, and its capitals differ from those in Signed, so neither
    /// can be derived from the other.
    /// </summary>
    public const string Carton = "RealCOurierJob/RealCourierJob_CartonBox", Signed = "RealCourierJob:Signed";
}

public sealed class RealCartonOnApplyInteraction() : QuestStepReaction(RealCourierJobController.Signed);
