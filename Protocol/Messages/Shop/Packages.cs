/*
 * Lists active buffs and serves two package kinds: period packages, claimed by packageId, and
 * grade-up packages, claimed by packageId and grade. The client fetches the info list first, then
 * claims from it.
 */
namespace NetMessage;

public sealed class sGAME_REQ_BUFF_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_BUFF_INFO : Answer
{
    public List<BuffSimpleInfo> buffList = [];
}

public sealed class sGAME_REQ_PERIOD_PACKAGE_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_PERIOD_PACKAGE_INFO : Answer
{
    public List<PERIOD_PACKAGE_INFO> periodPackageInfos = [];
}

public sealed class sGAME_REQ_PERIOD_PACKAGE_REWARD : AsyncSocketClass
{
    public int packageId;
}

public sealed class sGAME_ANS_PERIOD_PACKAGE_REWARD : Answer
{
    public int packageId;
    /// <summary>
    /// The claim date and received count come back together, so the client can update its package
    /// entry without asking for the whole list again.
    /// </summary>
    public DBTIMESTAMP lastRewardReceiveDate = new();
    public int receivedCount;
}

public sealed class sGAME_REQ_GRADEUP_PACKAGE_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_GRADEUP_PACKAGE_INFO : Answer
{
    public List<GRADEUP_PACKAGE_INFO> packageInfos = [];
}

public sealed class sGAME_REQ_GRADEUP_PACKAGE_REWARD : AsyncSocketClass
{
    public int packageId;
    /// <summary>
    /// Needed beside packageId because one package has a separate reward for each grade.
    /// </summary>
    public byte grade;
}

public sealed class sGAME_ANS_GRADEUP_PACKAGE_REWARD : Answer
{
    public int packageId;
    public byte grade;
    public List<List<ITEM_INFO>> rewardItems = [];
}
