using System.Globalization;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>
/// A small program in SkSL that colours a picture: <c>half4 main(float2 at)</c>, where <c>at</c> runs from (0, 0) at
/// the lower left to (1, 1), answers a premultiplied colour. The visual's own colour is laid over the result.
/// It may read <c>picture(at)</c>, <c>noise(at)</c> from 0 to 1 and <c>_Time</c> in unscaled seconds. Its own values are
/// uniforms, which may have a default: <c>uniform float _Width = 0.1;</c>, <c>uniform float4 _Color = #FFB45A;</c>,
/// <c>uniform shader _NoiseTex = noise;</c> (a picture, read as <c>_NoiseTex.eval(at)</c>).
/// </summary>
public sealed partial class Shader
{
    internal const string PictureName = "_MainTex";
    internal const string TimeName = "_Time";

    private const string Preamble = """
        uniform shader _MainTex;
        uniform float _Time;
        half4 picture(float2 at) { return _MainTex.eval(at); }
        float dice(float2 at) { return fract(sin(dot(at, float2(127.1, 311.7))) * 43758.5453); }
        float noise(float2 at) {
            float2 cell = floor(at);
            float2 t = fract(at);
            t = t * t * (3 - 2 * t);
            return mix(
                mix(dice(cell), dice(cell + float2(1, 0)), t.x),
                mix(dice(cell + float2(0, 1)), dice(cell + float2(1, 1)), t.x), t.y);
        }

        """;

    private readonly Lazy<(SKRuntimeEffect? Effect, string Errors)> compiled;
    private readonly List<Uniform> uniforms = [];

    public Shader(string name, string source)
    {
        Name = name;
        ReadsTime = source.Contains(TimeName);
        source = Declaration().Replace(Preamble + source, TakeDeclaration);
        compiled = new(() => (SKRuntimeEffect.CreateShader(source, out string errors), errors));
    }

    public string Name { get; }

    /// <summary>Null when the source does not compile.</summary>
    internal SKRuntimeEffect? Effect => compiled.Value.Effect;

    internal string Errors => compiled.Value.Errors;

    internal ReadOnlySpan<Uniform> Uniforms => CollectionsMarshal.AsSpan(uniforms);

    internal bool ReadsTime { get; }

    public bool Has(string name)
    {
        foreach (Uniform uniform in uniforms)
        {
            if (uniform.Name == name)
                return true;
        }
        return false;
    }

    private string TakeDeclaration(Match match)
    {
        string type = match.Groups["type"].Value;
        string name = match.Groups["name"].Value;
        int length = type == "shader" ? 0 : type[^1] is >= '2' and <= '4' ? type[^1] - '0' : 1;
        uniforms.Add(new Uniform(name, length, match.Groups["default"].Value.Trim()));
        return $"uniform {type} {name};";
    }

    [GeneratedRegex(@"^\s*uniform\s+(?<type>\w+)\s+(?<name>\w+)\s*(=\s*(?<default>[^;]+))?;", RegexOptions.Multiline)]
    private static partial Regex Declaration();

    /// <summary>A value that the shader reads.</summary>
    /// <param name="Length">How many floats it has; 0 for a picture.</param>
    internal sealed record Uniform(string Name, int Length, string Default)
    {
        public bool IsPicture => Length == 0;

        public void SetDefault(ShaderValues values)
        {
            if (Default.Length == 0)
                return;
            if (IsPicture)
                values.Set(Name, Default == "noise" ? Sprite.Noise : Sprite.White);
            else if (Color.TryHex(Default, out Color color))
                values.Set(Name, color);
            else
                values.Set(Name, Numbers(Default));
        }

        // "0.5" or "1, 0, 0.2".
        private static Vector4 Numbers(string text)
        {
            Span<float> numbers = stackalloc float[4];
            int count = 0;
            foreach (Range part in text.AsSpan().Split(','))
                numbers[count++] = float.Parse(text.AsSpan(part), CultureInfo.InvariantCulture);
            return new Vector4(numbers);
        }
    }
}
