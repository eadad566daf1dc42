namespace Plumefrolic;

/// <summary>Distributes a caddie's points between its two stats, and shows the effect on a golfer.</summary>
public sealed class UICaddieStatPopup : UICaddiePopup
{
    public Q4Text m_Title;
    public Lettering m_RemainStatPoint;
    public Q4Text m_CaddieName;
    public Image m_CharacterImage;
    public Q4Text m_CharacterName;

    /// <summary>One for each stat.</summary>
    public UICaddieStatRow[] m_Rows;
    public Q4Button m_ApplyButton;
    public Q4Button m_ResetButton;

    readonly byte[] m_byStats = new byte[(int)eABILITY_TYPE.MAX];
    eCHAR_TYPE m_eCharacterType = eCHAR_TYPE.NONE;

    /// <summary>The caddie's points when the new distribution was sent; null if no answer is pending.</summary>
    int? pointsWhenSent;

    int AddedPoints => m_byStats.Sum(static points => points);

    int RemainingPoints => Info.statPoint - AddedPoints;

    public override void OnEnter(Metadata? metadata)
    {
        for (int i = 0; i < m_Rows.Length; i++) m_Rows[i].Init((eABILITY_TYPE)i, AddPoints);
        base.OnEnter(metadata);
    }

    protected override void SetUI()
    {
        if (m_eCharacterType == eCHAR_TYPE.NONE)
            m_eCharacterType = Golfers.GetEquippedCharacterInfo(Caddie.type)?.mCharType ?? Golfers.m_leaderCharacter;
        m_Title.text = CTextData.GetTextFormat("CADDIE_HELPS", CaddieName);
        m_CaddieName.TextKey = Caddie.name;
        m_RemainStatPoint.Content = $"{RemainingPoints}";
        UIUtil.ShowGolferIcon(m_eCharacterType, m_CharacterImage);
        m_CharacterName.TextKey = Golfers.GetSlotInfo(m_eCharacterType)?.name ?? "";
        int[] golferStats = Golfers.GetCharacterStat(m_eCharacterType, eShowStatType.ALL, skipStatType: eShowStatType.CADDIE),
            buffStats = Golfers.GetCharacterStat(m_eCharacterType, eShowStatType.BUFF);
        for (int i = 0; i < m_Rows.Length; i++)
            m_Rows[i].Show(new CaddieStatBreakdown(Caddie.IsHaveStat((eABILITY_TYPE)i), Info.abt[i], m_byStats[i],
                (golferStats[i] - buffStats[i]) / CharacterStats.Point, buffStats[i] / CharacterStats.Point), RemainingPoints);
        m_ApplyButton.Interactable = AddedPoints > 0 && pointsWhenSent is null;
        m_ResetButton.Interactable = Info.abt.Any(static points => points > 0);
    }

    void AddPoints(eABILITY_TYPE stat, int points)
    {
        m_byStats[(int)stat] = (byte)(m_byStats[(int)stat] + points);
        SetUI();
    }

    public void CharacterLeftButtonAction() => ShowGolfer(Golfers.PrevCharacterSlotFormal(m_eCharacterType));

    public void CharacterRightButtonAction() => ShowGolfer(Golfers.NextCharacterSlotFormal(m_eCharacterType));

    void ShowGolfer(eCHAR_TYPE golfer)
    {
        m_eCharacterType = golfer;
        SetUI();
    }

    public void ApplyButtonAction()
    {
        pointsWhenSent = Info.statPoint;
        Network.GAME_REQ_CADDIE_STAT_UP(Caddie.type, [.. m_byStats]).AwaitWithButtonDisabled(m_ApplyButton, () =>
        {
            pointsWhenSent = null;
            SetUI();
        });
    }

    /// <summary>Keeps the distribution until the server has confirmed it.</summary>
    public override void RefreshRender(bool includeInactive)
    {
        if (pointsWhenSent is { } points && Info.statPoint != points)
        {
            Array.Clear(m_byStats);
            pointsWhenSent = null;
        }
        base.RefreshRender(includeInactive);
    }

    public void ResetButtonAction() => UIWindowManager.Instance?.ShowCaddieStatResetPopup(Caddie.type);
}
