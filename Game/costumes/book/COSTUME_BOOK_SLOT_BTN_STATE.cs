namespace Plumefrolic;

/// <summary>The state of a set's reward.</summary>
public enum COSTUME_BOOK_SLOT_BTN_STATE
{
    NOT_READY_REWARD,
    READY_REWARD,
    REWARD_FINISH,
}
