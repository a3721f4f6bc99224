/*
 * Receives messages from QuestBus, which logs any exception that Heard throws.
 */
namespace Tavrel.Engine.Messages;

public interface IQuestListener
{
    void Heard(QuestMessage message);
}
