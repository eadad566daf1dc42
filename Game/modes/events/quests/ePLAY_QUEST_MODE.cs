namespace Plumefrolic;

/// <summary>The modes whose rounds have a task.</summary>
public enum ePLAY_QUEST_MODE
{
    TRI_MODE,
    EVENT_MODE,
    LEARNING_MODE,
    COUNT,
}
