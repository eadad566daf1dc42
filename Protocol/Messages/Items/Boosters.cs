/*
 * Loads and updates boosters, with the same BOOSTER_INFO list going out in the update request and
 * coming back in both answers.
 */
namespace NetMessage;

public sealed class sGAME_REQ_BOOSTER_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_BOOSTER_INFO : Answer
{
    public List<BOOSTER_INFO> boosterInfos = [];
}

public sealed class sGAME_REQ_BOOSTER_INFO_UPDATE : AsyncSocketClass
{
    public List<BOOSTER_INFO> boosterInfos = [];
}

public sealed class sGAME_ANS_BOOSTER_INFO_UPDATE : Answer
{
    public List<BOOSTER_INFO> boosterInfos = [];
}
