/*
 * Base of the bench effects: StartShowingEffect sets the id and registers with
 * CraftingEffectController, which then calls Refresh in rounds. Refresh lets the subclass draw
 * through ShowEffect, then sets the arrows and the sound. The answers come from State, which is
 * read from storage on first use and written back whenever it is set.
 */
using Tavrel.Game.Core;

namespace Tavrel.Game.Crafting;

/// <summary>Shows what the bench beside it is doing. It works from a stored snapshot, so it is right before anybody has opened the bench.</summary>
public class CraftingEffect : Component
{
    public const string KEY_PREFS = "CraftingEffect_";

    private CraftingEffectState? _state;
    private bool _isSetupState;

    /// <summary>On while results wait to be taken.</summary>
    public SceneObject? MarkArrows;

    public string uniqueID { get; private set; } = "";

    public CraftingEffectState? State
    {
        get
        {
            // The flag records that a read was tried, so a bench without a record isn't looked up
            // at every refresh.
            if (_state != null || _isSetupState || uniqueID.Length == 0) return _state;
            _isSetupState = true;
            return _state = StoredRecord.Read(KEY_PREFS + uniqueID, XMLHelper.Deserialize<CraftingEffectState>);
        }
        set
        {
            _state = value;
            if (uniqueID.Length == 0) return;
            _isSetupState = true;
            if (value is null) PlayerPrefsExtend.DeleteKey(KEY_PREFS + uniqueID);
            else PlayerPrefsExtend.SetString(KEY_PREFS + uniqueID, XMLHelper.Serialize(value));
        }
    }

    public void StartShowingEffect(string id)
    {
        if (id.Length == 0) return;
        if (id != uniqueID) _isSetupState = false;
        uniqueID = id;
        CraftingEffectController.AddEffect(this);
    }

    /// <summary>
    /// With 10 seconds a craft, 35 seconds gone and 5 possible crafts, 3 &lt; 5 means it works;
    /// from 50 seconds on it doesn't.
    /// </summary>
    public virtual bool IsCrafting() => State is { } state && state.GetCountCraftLimitedTo_PastTime() < state.PossibleCrafts();

    public virtual bool IsFinished() => State is { } state && !IsCrafting()
        && state.rewardsForCraft.Exists(made => made.count + made.countForOne * state.PossibleCrafts() != 0);

    public void Refresh()
    {
        // This must come first: CraftingEffectDesk reads its lines in ShowEffect, and its
        // IsFinished and IsCrafting answer from them.
        ShowEffect();
        MarkArrows?.SetActive(IsFinished());
        Object.Get<AudioCraftingEffect>()?.SetActiveSound(IsCrafting());
    }

    protected virtual void ShowEffect() { }

    protected override void Created() => MarkArrows?.SetActive(false);
}
