namespace Plumefrolic;

/// <summary>Introduces the two golfers of a match before the first stroke.</summary>
public sealed class UITeeOffVs : UIGameBase
{
    /// <summary>In seconds. The first turn starts afterwards.</summary>
    public const float SHOWTIME = 3f;

    public Image m_MyPlayerImage;
    public Q4Text m_MyPlayerName;
    public Image m_OpponentPlayerImage;
    public Q4Text m_OpponentPlayerName;
    public ClipPlayer m_sAnimation;

    float m_fRemainTime;

    public override bool IsActive
    {
        get => base.IsActive;
        set
        {
            base.IsActive = value;
            if (!value) return;
            SetInfo();
            m_fRemainTime = MathF.Max(SHOWTIME, m_sAnimation.Clips[0].Length);
            m_sAnimation.Play(m_sAnimation.Clips[0].Name);
            SoundManager.Instance?.PlayGameSE("SE_Play_teeoff_fight", 1f);
        }
    }

    public void SetInfo()
    {
        ShowPlayer(Room.OwnSide, m_MyPlayerImage, m_MyPlayerName);
        ShowPlayer(Room.OtherSide, m_OpponentPlayerImage, m_OpponentPlayerName);
    }

    static void ShowPlayer(NetPlayer? player, Image image, Q4Text name)
    {
        if (player is null) return;
        UIPlayerHSplit.ShowCutIn(player.CharType, image);
        name.text = player.DisplayName;
    }

    protected override void OnFrame()
    {
        if (m_fRemainTime <= 0f) return;
        m_fRemainTime -= Clock.Delta;
        if (m_fRemainTime <= 0f) IsActive = false;
    }
}
