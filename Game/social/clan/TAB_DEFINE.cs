namespace Plumefrolic;

/// <summary>The tabs of the clan's menu.</summary>
public enum TAB_DEFINE
{
    Join,
    Create,
    Overview,
    Option,
    Ranking_Global,
    Ranking_Nation,
    Shop,
    CoOpMission,
    ClanWar,
    ClanNotice,
    Max,
}
