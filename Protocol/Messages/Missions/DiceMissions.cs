/*
 * Carries the dice mission: read the state, start a roll, take the reward. The requests have no
 * fields, so the handler works from the state it keeps for the player. The info, start and update
 * messages bring a full DICE_MISSION_CLIENT_INFO, but the reward answer does not.
 */
namespace NetMessage;

public sealed class sGAME_REQ_DICE_MISSION_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_DICE_MISSION_INFO : Answer
{
    public DICE_MISSION_CLIENT_INFO diceMissionInfo = new();
}

public sealed class sGAME_REQ_DICE_MISSION_START : AsyncSocketClass;

public sealed class sGAME_ANS_DICE_MISSION_START : Answer
{
    public byte diceNumber;
    public DICE_MISSION_CLIENT_INFO diceMissionInfo = new();
}

public sealed class sGAME_REQ_DICE_MISSION_REWARD : AsyncSocketClass;

public sealed class sGAME_ANS_DICE_MISSION_REWARD : Answer
{
    public bool isCompleteAllMission;
    public List<ITEM_INFO> rewardItems = [];
}

public sealed class sGAME_NOT_DICE_MISSION_UPDATE : AsyncSocketClass
{
    public DICE_MISSION_CLIENT_INFO diceMissionInfo = new();
}
