namespace Plumefrolic;

/// <content>Outfits that change their golfer's animations.</content>
public partial class CPlayerBase
{
    CostumeSetAnimation? m_sCostumeSetAnimation;
    int m_nPlayerThemeAnimation;

    /// <summary>The suffix of the current theme's cameras and clips; empty without a theme.</summary>
    public string m_sPlayerCameraChangeString { get; private set; } = "";

    /// <summary>Uses the theme of the outfit that the player's golfer wears.</summary>
    public void SetCostumeAniSetMyPlayer() => SetCostumeAniSet(CEngine.QuickStart is { m_ThemeAniTest: > 0 and var testTheme } ? testTheme
        : Costumes.GetCurrentCostumeThemeAniSetIdx(mCharType));

    public void SetCostumeAniSet(int costumeanisetidx)
    {
        CostumeSetAnimation? set = Costumes.GetCostumeThemeAniSet(costumeanisetidx);
        m_sCostumeSetAnimation = set;
        SetThemeAnimation(set?.thema_index ?? 0);
        SetEyeColor(set?.eye_color ?? 1);
    }

    /// <summary>Replaces the usual clips by those of a theme, as far as the golfer has them. Numbers below 1 mean no theme.</summary>
    public void SetThemeAnimation(int themeno)
    {
        if (m_sPlayerAnimator is not { } animator) return;
        m_nPlayerThemeAnimation = Math.Max(0, themeno);
        m_sPlayerCameraChangeString = themeno < 1 ? "" : $"_THEME{themeno:00}";
        animator.RestoreClips();
        if (themeno < 1 || m_sCostumeSetAnimation is not { } set) return;
        foreach (PLAYERANIMATION ani in set.m_sAniList)
            animator.ReplaceClip(GetAnimationName(ani), GetAnimationName(ani) + m_sPlayerCameraChangeString);
    }

    public bool IsThemeAnimation(PLAYERANIMATION ani) =>
        m_nPlayerThemeAnimation > 0 && m_sCostumeSetAnimation?.m_sAniList.Contains(ani) == true;
}
