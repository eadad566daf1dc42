using NetMessage;

namespace Plumefrolic;

/// <summary>
/// The screen that ends a round. It is made with the round's other parts and waits unseen; meanwhile it keeps what the server says about
/// the golfers' growth, which may come before or after the round's result.
/// </summary>
public abstract class UIRoundResultBase : UIGameBase
{
    const int Characters = 6;

    public bool ReceivedLevelUpData { get; private set; }

    public bool ReceivedRewardData { get; set; }

    /// <summary>By character; gains, not totals, but for level and experience.</summary>
    public bool[] CharUpdate { get; } = new bool[Characters];

    public int[] CharLevel { get; } = new int[Characters];

    public int[] CharExp { get; } = new int[Characters];

    public int[] CharGainExp { get; } = new int[Characters];

    public int[] CharGainGold { get; } = new int[Characters];

    public int[] CharSkillPoint { get; } = new int[Characters];

    public int[] CharNaturePoint { get; } = new int[Characters];

    /// <summary>Takes up what kind of round it was. Comes before <see cref="StartUI"/>.</summary>
    public abstract void Init();

    public virtual void StartUI() { }

    public virtual void SetServerGameNotifyLevelUpData(sGAME_NOT_CHAR_LEVEL_UP msg)
    {
        ReceivedLevelUpData = true;
        msg.isCharUpdate.CopyTo(CharUpdate, 0);
        msg.charLevel.CopyTo(CharLevel, 0);
        msg.charExp.CopyTo(CharExp, 0);
        msg.charGainExp.CopyTo(CharGainExp, 0);
        msg.charLevelUpGold.CopyTo(CharGainGold, 0);
        msg.charGainSkillPoint.CopyTo(CharSkillPoint, 0);
        msg.charGainNaturePoint.CopyTo(CharNaturePoint, 0);
    }
}
