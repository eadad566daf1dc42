/*
 * Plays a die roll whose result is already known from the metadata. OnEnter resets the timer, and
 * OnFrame advances it, animates the die until RollTime, then writes the text and closes the window
 * at AUTO_SKIP_TIME. OnExit passes control back to UI_StartQuest through CompleteDice. The die is
 * created once, reused on later entries and destroyed with the window.
 */
namespace Plumefrolic;

/// <summary>Rolls the die, and shows the number. The walk begins when this window closes.</summary>
public sealed class UI_StartQuestDiceResult : UIPopupBase
{
    const float RollTime = 1.2f;
    const float AUTO_SKIP_TIME = 3f;

    public TextureImage m_rawImage;
    public Lettering m_DiceMoveText;

    JourneyDie? die;
    byte diceNumber;
    float elapsedTime;
    bool isLeaving;

    bool IsRolling => elapsedTime < RollTime;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        (diceNumber, elapsedTime, isLeaving) = (metadata.Get("diceNumber", (byte)1), 0f, false);
        m_DiceMoveText.Content = "";
        if (die == null) die = JourneyDie.Create(m_rawImage);
        die?.Show(diceNumber, 0f);
    }

    protected override void OnFrame()
    {
        bool wasRolling = IsRolling;
        elapsedTime += Clock.Delta;
        if (wasRolling) die?.Show(diceNumber, elapsedTime / RollTime);
        if (wasRolling && !IsRolling)
            m_DiceMoveText.Content = CTextData.GetTextFormat(diceNumber == 1 ? "SPACE_MOVE" : "SPACES_MOVE", diceNumber);
        // isLeaving keeps later frames from calling OnClose again. By now the roll is over, as 3
        // seconds exceed RollTime, so OnClose lets this call through.
        if (elapsedTime < AUTO_SKIP_TIME || isLeaving) return;
        isLeaving = true;
        OnClose();
    }

    /// <summary>Can't be closed before the die has stopped.</summary>
    public override void OnClose()
    {
        if (!IsRolling) base.OnClose();
    }

    public override void OnExit()
    {
        base.OnExit();
        UIWindowManager.Instance?.GetMenu<UI_StartQuest>()?.CompleteDice();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (die != null) die.Object.Destroy();
    }
}
