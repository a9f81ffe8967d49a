using SkiaSharp;

/// <summary>
/// Shows the waveform and spectrum of each sound in a folder, on one time scale. A click plays the sound.
/// </summary>
internal static class SoundGallery
{
    private const int Width = 470;
    private const int WaveHeight = 90;
    private const int SpectrumHeight = 120;
    private const int Head = 18;
    private const int Height = Head + WaveHeight + SpectrumHeight;
    private const float LowestTone = 50;
    private const float HighestTone = 20000;

    public static void Show(string folder)
    {
        Node page = new("Sounds");
        page.Add<Panel>(p => p.Color = Engine.Color.Black);
        Scroll scroll = new Node("Scroll", page).Add<Scroll>(s => s.Anchor = Anchor.Fill);
        Grid grid = new Node("Grid", scroll.Node).Add<Grid>(g =>
        {
            g.Cell = new(Width * 0.85f, Height * 0.85f);
            g.Spacing = new(8);
            g.Padding = new(12, 12, 12, 12);
        });
        foreach ((AudioClip clip, SKBitmap picture) in Draw(folder))
        {
            Button button = new Node(clip.Name, grid.Node).Add<Button>(b => b.Sound = "");
            new Node("Picture", button.Node).Add<Image>(i =>
            {
                i.Anchor = Anchor.Fill;
                i.Sprite = new Sprite(picture);
            });
            button.Click += () => Sound.PlayAt(clip, default);
        }
    }

    /// <summary>All in one picture file, for which no window is needed.</summary>
    public static void Write(string folder, string file, int columns = 4)
    {
        (AudioClip, SKBitmap Picture)[] cells = [.. Draw(folder)];
        using var sheet = new SKBitmap(columns * (Width + 6), (cells.Length + columns - 1) / columns * (Height + 6));
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(SKColors.Black);
        for (int i = 0; i < cells.Length; i++)
            canvas.DrawBitmap(
                cells[i].Picture,
                i % columns * (Width + 6),
                i / columns * (Height + 6),
                new SKSamplingOptions()
            );
        using FileStream stream = File.Create(file);
        sheet.Encode(stream, SKEncodedImageFormat.Png, 100);
    }

    private static IEnumerable<(AudioClip, SKBitmap)> Draw(string folder)
    {
        AudioClip[] clips =
        [
            .. Content.PathsIn("Sounds/" + folder).Select(Content.Load<AudioClip>).OfType<AudioClip>(),
        ];
        float longest = clips.Max(c => c.Length);
        return clips.AsParallel().AsOrdered().Select(clip => (clip, Draw(clip, longest)));
    }

    private static SKBitmap Draw(AudioClip clip, float seconds)
    {
        short[] samples = clip.Make();
        float[] heard =
        [
            .. Enumerable.Range(0, samples.Length / clip.Channels).Select(i => samples[i * clip.Channels] / 32768f),
        ];
        var picture = new SKBitmap(Width, Height);
        using var canvas = new SKCanvas(picture);
        using var paint = new SKPaint { IsAntialias = true };
        using var font = new SKFont(SKTypeface.Default, 13);
        canvas.Clear(new(16, 24, 29));
        float perPixel = seconds * Sound.Rate / Width;

        paint.Color = new(255, 201, 49);
        for (int x = 0; x < Width; x++)
        {
            int from = (int)(x * perPixel),
                to = Math.Min((int)((x + 1) * perPixel) + 1, heard.Length);
            if (from >= to)
                break;
            float low = heard[from..to].Min(),
                high = heard[from..to].Max(),
                middle = Head + WaveHeight / 2f;
            canvas.DrawRect(x, middle - high * WaveHeight / 2, 1, Math.Max((high - low) * WaveHeight / 2, 1), paint);
        }
        const int window = 1024;
        var part = new Complex[window];
        for (int x = 0; x < Width && x * perPixel < heard.Length; x++)
        {
            int start = (int)(x * perPixel) - window / 4;
            for (int i = 0; i < window; i++)
                part[i] =
                    (uint)(start + i) < (uint)heard.Length
                        ? heard[start + i] * (0.5 - 0.5 * Math.Cos(Math.Tau * i / window))
                        : 0;
            Transform(part);
            for (int y = 0; y < SpectrumHeight; y++)
            {
                float tone = LowestTone * MathF.Pow(HighestTone / LowestTone, 1 - (float)y / SpectrumHeight);
                double loud = 20 * Math.Log10(part[(int)(tone * window / Sound.Rate)].Magnitude / (window / 4) + 1e-9);
                picture.SetPixel(x, Head + WaveHeight + y, Heat((float)Math.Clamp((loud + 90) / 80, 0, 1)));
            }
        }
        paint.Color = new(246, 239, 224, 60);
        for (
            float mark = 0;
            mark < seconds;
            mark +=
                    seconds > 8 ? 4
                    : seconds > 2 ? 0.5f
                    : 0.1f
        )
            canvas.DrawRect(mark * Sound.Rate / perPixel, Head, 1, Height, paint);
        foreach (int tone in (int[])[100, 1000, 10000])
            canvas.DrawRect(
                0,
                Head
                    + WaveHeight
                    + SpectrumHeight * (1 - MathF.Log(tone / LowestTone) / MathF.Log(HighestTone / LowestTone)),
                Width,
                1,
                paint
            );
        paint.Color = new(246, 239, 224);
        float peak = heard.Max(MathF.Abs),
            attack = Array.FindIndex(heard, s => MathF.Abs(s) > peak * 0.7f) * 1000f / Sound.Rate;
        canvas.DrawText(
            $"{clip.Name}   {clip.Length:0.##} s   {20 * MathF.Log10(Synth.Loudest(heard)):0} dB   peak {peak:0.00}   attack {attack:0} ms",
            4,
            13,
            SKTextAlign.Left,
            font,
            paint
        );
        return picture;
    }

    private static SKColor Heat(float t) => SKColor.FromHsl(260 - 215 * t, 70, t * 62);

    /// <summary>In place; the length is a power of two.</summary>
    private static void Transform(Span<Complex> values)
    {
        if (values.Length == 1)
            return;
        int half = values.Length / 2;
        var even = new Complex[half];
        var odd = new Complex[half];
        for (int i = 0; i < half; i++)
        {
            even[i] = values[2 * i];
            odd[i] = values[2 * i + 1];
        }
        Transform(even);
        Transform(odd);
        for (int i = 0; i < half; i++)
        {
            Complex turned = Complex.FromPolarCoordinates(1, -Math.Tau * i / values.Length) * odd[i];
            values[i] = even[i] + turned;
            values[i + half] = even[i] - turned;
        }
    }
}
