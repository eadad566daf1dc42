namespace Plumefrolic;

/// <summary>The badge with the gained experience.</summary>
public sealed class UI_GetExpChecker : Component
{
    public SceneObject m_imgBgExp;
    public Q4Text m_TxtExp;

    protected override void OnCreated() => m_imgBgExp.Active = false;

    public void SetExpTxt(uint exp)
    {
        m_imgBgExp.Active = true;
        m_TxtExp.text = $"{exp}";
    }
}
