namespace Plumefrolic;

/// <summary>Shows the number and par of the hole as part of other panels. It is updated by the course.</summary>
public sealed class UIHoleInfo : SingletonMono<UIHoleInfo>
{
    public Q4Text m_sHoleNumber;
    public Q4Text m_sParNumber;

    protected override void OnCreated()
    {
        m_DontDestroy = false;
        base.OnCreated();
        if (Terrain.mCurHole is { } hole) SetHole(hole);
    }

    public void SetHole(Hole number) => SetHole(number.mHoleNumber, (byte)number.mPar);

    public void SetHole(byte number, byte par) => (m_sHoleNumber.text, m_sParNumber.text) = ($"{number}", $"{par}");
}
