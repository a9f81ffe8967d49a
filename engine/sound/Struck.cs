namespace Engine;

public enum Matter
{
    Wood,
    Bar,
    Metal,
    Enamel,
    Bell,
    Skin,
    String,
}

/// <summary>A struck or plucked object with the overtones of its material. High overtones decay first.</summary>
public sealed class Struck : SoundLayer
{
    public Matter Of;

    /// <summary>The mallet's hardness, from 0 for felt to 1 for steel.</summary>
    public float Hardness = 0.5f;

    /// <summary>Tones over the lowest, and how much sooner high ones die.</summary>
    private static (float[] Tones, float Damping) Ways(Matter matter) =>
        matter switch
        {
            Matter.Wood => ([1, 2.57f, 4.21f, 5.93f, 8.1f], 0.9f),
            Matter.Bar => ([1, 3.98f, 9.2f, 16.2f], 1.1f),
            Matter.Metal => ([1, 1.47f, 2.09f, 2.56f, 3.39f, 4.33f, 5.12f, 6.7f], 0.35f),
            Matter.Enamel => ([1, 2.32f, 4.25f, 6.63f, 9.38f], 0.6f),
            Matter.Bell => ([1, 2.005f, 2.41f, 3.01f, 4.49f, 5.33f, 6.4f], 0.7f),
            Matter.Skin => ([1, 1.59f, 2.14f, 2.3f, 2.65f, 2.92f, 3.5f], 0.8f),
            _ => ([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12], 0.55f),
        };

    private protected override void Fill(Span<float> stroke, float tune, ref SeededRandom dice)
    {
        (float[] tones, float damping) = Ways(Of);
        foreach (float tone in tones)
        {
            float pitch = Pitch * tune * tone,
                loud = MathF.Pow(tone, -2 * (1 - Hardness)) * (1 - 0.6f * Vary * dice.Next());
            if (pitch > 20000)
                continue;
            // a pointer that turns and shrinks; the shape of the stroke adds the fall of the lowest tone
            (float sin, float cos) = MathF.SinCos(MathF.Tau * pitch / Sound.Rate);
            float left = MathF.Exp(-Fall * (MathF.Pow(tone, damping) - 1) / (Decay * Sound.Rate)),
                x = loud,
                y = 0;
            sin = sin * left;
            cos = cos * left;
            foreach (ref float sample in stroke)
            {
                sample += y;
                (x, y) = (x * cos - y * sin, x * sin + y * cos);
                if (x * x + y * y < 1e-9f)
                    break;
            }
        }
    }
}
