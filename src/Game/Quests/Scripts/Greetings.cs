using Tavrel.Game.Core;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Quests;

/// <summary>Speaks to the hero when he first enters its volume on a visit.</summary>
public abstract class GreetingTrigger : Component
{
    protected const string LarsonFlag = "LarsonFlagFirstMessage";

    public string[] storiesMessageArray = [];
    public float chanceTalkStory;

    /// <summary>The stalls whose particles play at the very first greeting.</summary>
    public SceneObject?[] stalls = [];

    public bool messageShown { get; private set; }

    /// <returns>Whether the stored flag had not been set before.</returns>
    protected static bool SetsFlag(string key)
    {
        bool isFirst = !PlayerPrefsX.GetBool(key);
        PlayerPrefsX.SetBool(key, true);
        return isFirst;
    }

    protected static string AnyOf(string[] terms) => terms.Length > 0 ? Chance.Of(terms) : "";

    /// <summary>Empty when no story is told this time.</summary>
    protected string DrawStory() => Chance.Unit < chanceTalkStory ? AnyOf(storiesMessageArray) : "";

    protected void PointOutStalls()
    {
        foreach (var stall in stalls)
        foreach (var particles in stall.OrNone()?.GetAllInChildren<ParticleEmitter>() ?? [])
            particles.Play();
    }

    protected abstract void Greet();

    protected override void VolumeEntered(Collider other)
    {
        if (messageShown || other.Object.Tag != "Player") return;
        messageShown = true;
        TalkStance.ExpectGreeting();
        Greet();
    }
}

/// <summary>At a shop: a first message once in a game, and later now and then a story.</summary>
public sealed class ShopAlertsController : GreetingTrigger
{
    public string firstMessage = "";

    /// <summary>The unique name of the place's shop.</summary>
    public string shopName = "CapShop";

    protected override void Greet() =>
        QuestHelper.ShowAllert(SetsFlag(shopName == "CapShop" ? "TraderShopFlagFirstMessage" : LarsonFlag) ? firstMessage : DrawStory());
}

/// <summary>On Jill's boat. She says nothing while an event has her busy.</summary>
public sealed class TraderAlertsController : GreetingTrigger
{
    private const string RiseInPriceFlag = "TraderFlagRiseInPrice";

    public string firstMessage = "", RiseInPriceMessage = "";
    public string[] greetingMessageArray = [];

    protected override void Greet()
    {
        if (QuestUtilities.IsQuestActive(nameof(QuestID.Main_adv_OperationSteelBrackets_v2))) QuestBus.Send(this, "GoToJillSparrow");
        if (QuestSchedule.Current.Events.Exists(known => known.dontTalkAdventurer && QuestUtilities.IsQuestActive(known.questID))) return;
        bool tellsOfPrices = SetsFlag(RiseInPriceFlag);
        if (SetsFlag("TraderFlagFirstMessage"))
        {
            QuestHelper.ShowAllert(firstMessage);
            PointOutStalls();
        }
        else QuestHelper.ShowAllert(tellsOfPrices ? [RiseInPriceMessage] : [AnyOf(greetingMessageArray), DrawStory()]);
    }
}

/// <summary>Larson's greeting: the first entry at the first meeting, and one of the others ever after.</summary>
public sealed class AlertController : GreetingTrigger
{
    public string[] greetingMessageArray = [];
    public string NameNPC = "";

    protected override void Greet()
    {
        if (NameNPC != "Larson" || greetingMessageArray is not [var first, .. var others]) return;
        bool isFirst = SetsFlag(LarsonFlag);
        QuestHelper.ShowAllert(isFirst ? first : AnyOf(others));
        if (isFirst) PointOutStalls();
    }
}
