namespace Plumefrolic;

/// <summary>How it stands with the prize of a set.</summary>
public enum COSTUME_BOOK_SLOT_BTN_STATE
{
    NOT_READY_REWARD,
    READY_REWARD,
    REWARD_FINISH,
}
