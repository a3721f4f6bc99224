using Tavrel.Game.Core;

namespace GlobalMap;

/// <summary>Shows the bridge between the islands whole or broken.</summary>
public sealed class BridgeManager : Component
{
    public SceneObject RepairedModel = null!, NotRepairedModel = null!;

    public static bool IsRepaired => PlayerPrefsExtend.GetInt("Bridge1Repaired") != 0;

    protected override void Created()
    {
        RepairedModel.SetActive(IsRepaired);
        NotRepairedModel.SetActive(!IsRepaired);
    }
}
