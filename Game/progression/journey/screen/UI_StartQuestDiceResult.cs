namespace Plumefrolic;

/// <summary>The die rolls, and shows how far the way is. Then the walk begins.</summary>
public sealed class UI_StartQuestDiceResult : UIPopupBase
{
    const float RollTime = 0.9f;
    const float FaceTime = 0.09f;
    const float AUTO_SKIP_TIME = 3f;
    const int Faces = 6;

    public Image m_rawImage;
    public Lettering m_DiceMoveText;

    byte diceNumber;
    float time;
    int shown;
    bool isLeaving;

    bool IsRolling => time < RollTime;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        (diceNumber, time, isLeaving) = (metadata.Get("diceNumber", (byte)1), 0f, false);
        m_DiceMoveText.Content = "";
        Show(1);
    }

    protected override void OnFrame()
    {
        bool rolled = IsRolling;
        time += Clock.Delta;
        if (IsRolling)
        {
            int face = (int)(time / FaceTime) * 5 % Faces + 1; // never the same one twice
            if (face != shown) Show(face);
            m_rawImage.Transform.LocalRotation = Turn.FromEuler(0f, 0f, (1f - time / RollTime) * 360f);
        }
        else if (rolled)
        {
            Show(diceNumber);
            m_rawImage.Transform.LocalRotation = System.Numerics.Quaternion.Identity;
            m_DiceMoveText.Content = CTextData.GetTextFormat(diceNumber == 1 ? "SPACE_MOVE" : "SPACES_MOVE", diceNumber);
        }
        if (rolled || time < AUTO_SKIP_TIME || isLeaving) return;
        isLeaving = true;
        OnClose();
    }

    void Show(int face)
    {
        shown = face;
        UIUtil.ChangeSprite("Icons/", $"die-{face}", m_rawImage);
    }

    /// <summary>Nobody leaves before the die has fallen.</summary>
    public override void OnClose()
    {
        if (!IsRolling) base.OnClose();
    }

    public override void OnExit()
    {
        base.OnExit();
        UIWindowManager.Instance?.GetMenu<UI_StartQuest>()?.CompleteDice();
    }
}
