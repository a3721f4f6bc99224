namespace Tavrel.Content.Places;

/// <summary>Each time he comes home, the well has one good drink for whoever is thirsty. What is left tastes of the sea.</summary>
internal sealed class HatOfWater : EventOnApplyInteraction
{
    private const float Water = 25;

    private bool isEmpty;

    public override bool IsOnlyWords => isEmpty;

    public override void OnApply()
    {
        bool isThirsty = GameManager.Instance is { water: <= 100 - Water };
        Status.Instance?.AddQuestMessage((isEmpty, isThirsty) switch
        {
            (true, _) => "Remark/Well_2",
            (_, true) => "Remark/Well_1",
            _ => "Remark/Well_3",
        });
        if (isEmpty || !isThirsty) return;
        isEmpty = true;
        var game = GameManager.Instance!;
        game.SaveWater(game.water + Water);
        SoundSource.PlayAt(Audio.Clip("drink"), Position);
    }
}
