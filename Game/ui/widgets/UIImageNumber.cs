using System.Globalization;

namespace Plumefrolic;

/// <summary>A number made of one picture per digit, aligned to the right.</summary>
public sealed class UIImageNumber : Component
{
    public Image[] m_Images;

    /// <summary>The path of the pictures, with {0} for the digit.</summary>
    public string m_tPathFormat = "";

    /// <summary>Empty for numbers without a minus sign.</summary>
    public string m_tMinusPath = "";
    public string m_tPlusPath = "";

    /// <summary>Cached, because counting numbers change in every frame.</summary>
    readonly Sprite?[] digits = new Sprite?[10];

    /// <summary>If the number is too long, only its last digits are visible.</summary>
    public void SetNumber(int number)
    {
        int index = m_Images.Length - 1;
        for (long remaining = Math.Abs((long)number); index >= 0 && (remaining > 0 || index == m_Images.Length - 1); remaining /= 10)
            Show(index--, GetDigitSprite((int)(remaining % 10)));
        string signPath = number < 0 ? m_tMinusPath : number > 0 ? m_tPlusPath : "";
        if (index >= 0 && signPath != "") Show(index--, ResourceLoader.Load<Sprite>(signPath));
        while (index >= 0) m_Images[index--].Object.Active = false;
    }

    Sprite? GetDigitSprite(int value) =>
        digits[value] ??= ResourceLoader.Load<Sprite>(string.Format(CultureInfo.InvariantCulture, m_tPathFormat, value));

    void Show(int index, Sprite? picture)
    {
        m_Images[index].Object.Active = true;
        m_Images[index].Sprite = picture;
    }
}
