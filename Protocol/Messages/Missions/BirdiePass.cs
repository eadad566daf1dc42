/*
 * Carries the birdie pass: reading its state and missions, jumping ahead, claiming rewards and
 * receiving updates. BIRDIE_PASS_INFO is returned after a jump, a claim or an upgrade, so the
 * latest copy can replace the stored one.
 */
namespace NetMessage;

public sealed class sGAME_REQ_BIRDIE_PASS_MISSION : AsyncSocketClass;

public sealed class sGAME_ANS_BIRDIE_PASS_MISSION : Answer
{
    public BIRDIE_PASS_INFO birdiePassInfo = new();
    public List<BIRDIE_PASS_MISSION_INFO> birdiePassMissionInfos = [];
}

public sealed class sGAME_REQ_BIRDIE_PASS_JUMP : AsyncSocketClass;

public sealed class sGAME_ANS_BIRDIE_PASS_JUMP : Answer
{
    public BIRDIE_PASS_INFO jumpBirdiePassInfo = new();
    public eITEM_TYPE useMoneyType;
    public int remainMoney;
}

public sealed class sGAME_REQ_BIRDIE_PASS_REWARD : AsyncSocketClass
{
    public eBIRDIE_PASS_REWARD_TYPE rewardType;
    public int level;
    public byte selectNum;
}

public sealed class sGAME_ANS_BIRDIE_PASS_REWARD : Answer
{
    public BIRDIE_PASS_INFO birdiePassInfo = new();
    public List<List<ITEM_INFO>> rewardItems = [];
}

public sealed class sGAME_NOT_BIRDIE_PASS_MISSION_UPDATE : AsyncSocketClass
{
    public BIRDIE_PASS_MISSION_INFO updateMissionInfo = new();
    /// <summary>
    /// An amount gained, not a total: a stored 100 with 20 added becomes 120. No BIRDIE_PASS_INFO
    /// comes along to give the new total.
    /// </summary>
    public int addedSeasonPoint;
}

public sealed class sGAME_NOT_BIRDIE_PASS_UPGRADE : AsyncSocketClass
{
    public BIRDIE_PASS_INFO birdiePassInfo = new();
}
