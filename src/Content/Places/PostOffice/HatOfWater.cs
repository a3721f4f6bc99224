namespace Tavrel.Content.Places;

/// <summary>Each time he comes home, the well has one good drink for whoever is thirsty. What is left tastes of the sea.</summary>
internal sealed class HatOfWater : EventOnApplyInteraction
{
    private const float Water = 25;

    private bool isEmpty;

    public override bool IsOnlyWords => isEmpty;

    public override void OnApply()
    {
        Status.Instance?.AddQuestMessage(isEmpty ? "Remark/Well_2" : "Remark/Well_1");
        if (isEmpty || GameManager.Instance is not { water: <= 100 - Water } game) return;
        isEmpty = true;
        game.SaveWater(game.water + Water);
        SoundSource.PlayAt(Audio.Clip("drink"), Position);
    }
}
