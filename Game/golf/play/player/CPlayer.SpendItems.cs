namespace Plumefrolic;

/// <content>Things that are used up to make one shot easier.</content>
public partial class CPlayer
{
    readonly List<eSPEND_TYPE> m_eCurSpendItemList = [];

    static BuffManager Buffs => BuffManager.Instance;

    /// <summary>There is chalk left for another line.</summary>
    static bool IsChalkLeft => Buffs.GetBuffEffectValue(eBUFF_TYPE.REUSE_PUTTGUIDE) > 0;

    /// <summary>Whether the present shot has been helped by it at all.</summary>
    public bool HasSpent(eSPEND_TYPE type) => m_eCurSpendItemList.Contains(type);

    /// <summary>Whether the present shot has all the help that it may have.</summary>
    public bool IsSpendItemUse(eSPEND_TYPE type)
    {
        int once = m_eCurSpendItemList.IndexOf(type);
        if (once < 0 || type != eSPEND_TYPE.PUTTINGGUIDE || !IsChalkLeft) return once >= 0;
        return m_eCurSpendItemList.IndexOf(type, once + 1) >= 0;
    }

    public void SetSpendItem(SpendItemData item)
    {
        if (IsSpendItemUse(item.type)) return;
        bool again = m_eCurSpendItemList.Contains(item.type);
        m_eCurSpendItemList.Add(item.type);
        if (!m_bMain) return;
        Eye.CurrentCam?.FinishObserved();
        (bool laysUp, bool ledToCup) = (LaysUp, LeadsToCup); // before anything reaches farther
        if (!again) Buffs.AddBuffEffect(BuffManager.GetBuffTypeAsSpendItem(item.type), eBUFF_SOURCE_TYPE.USEITEM, (int)item.itemValue);
        if (!again && item.type == eSPEND_TYPE.PUTTINGGUIDE && m_bMyPlayer && Room.m_tMyPlayer.mRoundingRecords.mSpendRecords.IsChalkLeft) LeaveChalk(); // before a break
        SetPlayerWind();
        SetClubDist();
        switch (item.type)
        {
            case eSPEND_TYPE.TEE when !ledToCup && LeadsToCup:
                AimAtCup(); // now it is worth a try
                break;
            case eSPEND_TYPE.TEE when laysUp:
                SetClub(ChooseProperClub(Target.PinPosition)); // a shorter one may do now
                AimAsFarAsPossible();
                break;
            case eSPEND_TYPE.TEE when ledToCup:
                AimAtSamePlace();
                break;
            case eSPEND_TYPE.TEE:
                AimAhead(MathF.Max(UsualLength, AimLength)); // as far as the hole has room, but whoever aims farther on his own account still does
                break;
        }
        SetStatInvokeAbility(impactcontrolonly: false);
        CSimBall.Instance?.StopSimulation();
        if (item.type == eSPEND_TYPE.PUTTINGGUIDE && m_bMyPlayer) CPuttingLine.Instance?.SetPuttingGuideLine();
        ShowChoices();
        TellHelpOf(INVOKEABILITYTYPE.USEITEM);
        CameraManager eye = Eye;
        bool mapIsStale = item.type is eSPEND_TYPE.TEE or eSPEND_TYPE.DROPZONEGUIDE && eye.IsQuarterViewCam && !eye.IsTopViewCam;
        if (mapIsStale) eye.Restart(nameof(QuarterViewCamera)); // there is more to see on the way
    }

    /// <summary>Metres that make no other aim of one.</summary>
    const float SameLength = 1f;

    /// <summary>Metres to where the golfer would aim by itself.</summary>
    float UsualLength => MathF.Min(GetLongestReach(), CUtil.GetDistXZ(m_sBallSourcePosition, UsualAim));

    float AimLength => CUtil.GetDistXZ(m_sBallSourcePosition, Target.PinPosition);

    /// <summary>Whether the player has chosen to aim nearer than his golfer would.</summary>
    bool LaysUp => AimLength < UsualLength - SameLength;

    /// <summary>Keeps the direction.</summary>
    void AimAhead(float length) => TakeAim(m_sBallSourcePosition + BallMaths.UnitXZ(Target.PinPosition - m_sBallSourcePosition) * length);

    /// <summary>What the player has for the shot, and what each of it would do now.</summary>
    void ShowChoices()
    {
        Hud?.RefreshClub(this);
        Hud?.GetGameUI<UISpendItem>()?.RefreshEnable();
    }

    /// <summary>With luck, the chalk that has just been used draws a second line for nothing.</summary>
    public void KeepChalkByLuck(eSPEND_TYPE used)
    {
        if (!m_bMain || used != eSPEND_TYPE.PUTTINGGUIDE || IsChalkLeft || RandomSource.Shared.Range(0f, 100f) >= GetAbility(eABILITY_EFFECT.PUTTINGGUIDECHANCE)) return;
        LeaveChalk();
        Room.m_tMyPlayer.mRoundingRecords.mSpendRecords.IsChalkLeft = true;
        SharedRoundMemory.Keep();
        ShowChoices();
        UIWindowManager.Instance?.ShowInstancePopup("SPEND_CHALK_LEFT");
    }

    static void LeaveChalk() => Buffs.AddBuffEffect(eBUFF_TYPE.REUSE_PUTTGUIDE, eBUFF_SOURCE_TYPE.USEITEM, 1);

    /// <summary>The next shot begins without them.</summary>
    void ResetSpendItem()
    {
        m_eCurSpendItemList.Clear();
        if (!m_bMain) return;
        Buffs.Clear(eBUFF_SOURCE_TYPE.USEITEM);
        SetPlayerWind();
    }

    /// <summary>Abilities and things in use take some metres per second off the wind.</summary>
    void SetPlayerWind() => Terrain.SetPlayerWindChange(Strengthened(eSPEND_TYPE.WINDSHIELD, eABILITY_EFFECT.WINDCONTROLLER)
        + (int)GetAbility(eABILITY_EFFECT.WINDINTENSITY) + (int)GetAbility(eABILITY_EFFECT.TEAMWIND));

    /// <summary>What a thing in use gives, and what an ability and the round's rules make more of it.</summary>
    int Strengthened(eSPEND_TYPE item, eABILITY_EFFECT more)
    {
        int value = Buffs.GetBuffEffectValue(BuffManager.GetBuffTypeAsSpendItem(item));
        return value > 0 ? value + (int)MathF.Max(GetAbility(more), 0f) + GetRuleBonus(item) : 0;
    }

    /// <summary>Whether the golfer sees the whole line of a putt.</summary>
    public bool DoUsedPuttingGuide() => Buffs.GetBuffEffectValue(eBUFF_TYPE.GUIDE_LINE) > 0;

    /// <summary>Whether the golfer sees where the aimed ball will rest.</summary>
    public bool DoUsedDropZoneGuide() => Buffs.GetBuffEffectValue(eBUFF_TYPE.DROPZONE_GUIDE) > 0;

    /// <summary>Metres that a tee adds to every club, and with them some control.</summary>
    int GetTeeBuff() => m_bMain && m_bIsTShot ? Strengthened(eSPEND_TYPE.TEE, eABILITY_EFFECT.TEEEFFECT) : 0;
}
