namespace Tavrel.Content.Places;

/// <summary>Each time he comes home, the well has one good drink for whoever is thirsty. What is left tastes of the sea.</summary>
internal sealed class HatOfWater : EventOnApplyInteraction
{
    private const float Water = 25;

    private bool isEmpty;

    public override bool IsOnlyWords => isEmpty;

    public override void OnApply()
    {
        if (isEmpty || GameManager.Instance is not { water: < 100 } game)
        {
            Status.Instance?.AddQuestMessage("Remark/Well_2");
            return;
        }
        isEmpty = true;
        game.SaveWater(MathF.Min(game.water + Water, 100));
        SoundSource.PlayAt(Audio.Clip("drink"), Position);
        Status.Instance?.AddQuestMessage("Remark/Well_1");
    }
}
