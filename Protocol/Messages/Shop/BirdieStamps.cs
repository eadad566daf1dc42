/*
 * Handles birdie stamp rewards and condition packages. A package is listed by the info request,
 * reported as accomplished with a value, and opened by packageId. Each of those steps returns
 * CONDITION_PACKAGE_INFO, so the client can replace its copy instead of working out the new state.
 */
namespace NetMessage;

public sealed class sGAME_REQ_BIRDIE_STAMP_REWARD : AsyncSocketClass
{
    public int id;
    public byte rewardIndex;
}

public sealed class sGAME_ANS_BIRDIE_STAMP_REWARD : Answer
{
    /// <summary>
    /// Repeats the requested id and index, so the answer identifies its claim by itself.
    /// </summary>
    public int id;
    public byte rewardIndex;
    public List<List<ITEM_INFO>> rewardItem = [];
}

public sealed class sGAME_REQ_CONDITION_PACKAGE_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_CONDITION_PACKAGE_INFO : Answer
{
    public List<CONDITION_PACKAGE_INFO> conditionPackageInfos = [];
}

public sealed class sGAME_REQ_CONDITION_PACKAGE_ACCOMPLISHED : AsyncSocketClass
{
    public int packageId;
    public int value;
}

public sealed class sGAME_ANS_CONDITION_PACKAGE_ACCOMPLISHED : Answer
{
    public CONDITION_PACKAGE_INFO conditionPackageInfo = new();
}

public sealed class sGAME_REQ_CONDITION_PACKAGE_OPEN : AsyncSocketClass
{
    public int packageId;
}

public sealed class sGAME_ANS_CONDITION_PACKAGE_OPEN : Answer
{
    public CONDITION_PACKAGE_INFO conditionPackageInfo = new();
}

/// <summary>
/// Same payload as the accomplished answer, but sent as a notice.
/// </summary>
public sealed class sGAME_NOT_CONDITION_PACKAGE_ACCOMPLISHED : AsyncSocketClass
{
    public CONDITION_PACKAGE_INFO conditionPackageInfo = new();
}
