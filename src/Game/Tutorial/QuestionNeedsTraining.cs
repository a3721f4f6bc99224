using Tavrel.Game.Core;
using Tavrel.Game.Quests;
using static Tavrel.Game.Quests.MiniQuestsController;

namespace Tavrel.Game.Tutorial;

/// <summary>Asks whether the player wants the training, until an answer is stored.</summary>
public sealed class QuestionNeedsTraining : Component
{
    /// <summary>The term of its words, and so whoever asks.</summary>
    public string Question = "Tutorial/QuestionIsTheTrainingNeed";

    public void AskNeedsTraining()
    {
        if (PlayerPrefsExtend.HasKey(flagTrainingNeed)) return;
        QuestUtilities.ShowAllert([Question],
        [
            new("DefaultPattern/Yes", Instance?.greenButtonIcon, TrainingNeedMessage, "YES"),
            new("DefaultPattern/No", Instance?.redButtonIcon, TrainingNeedMessage, "NO"),
        ]);
    }
}
