namespace Plumefrolic;

/// <summary>The big words of a round: how the ball was hit, where it ended, what the hole came to.</summary>
public sealed class UIIngameShow : UIGameBase
{
    public Lettering m_Word;
    public ClipPlayer m_Player;

    /// <summary>Words leave by themselves, so this part is never hidden.</summary>
    public override bool IsActive
    {
        get => true;
        set { }
    }

    public void Show([TextKey] string key)
    {
        m_Word.Content = CTextData.GetText(key).ToUpperInvariant();
        m_Player.Play("WORD_OPEN");
    }
}
