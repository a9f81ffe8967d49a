using System.Reflection;
using System.Reflection.Emit;

namespace Engine;

/// Validates all templates and settings, and reports each problem with its file and line.
public static class ContentCheck
{
    public static List<string> Problems()
    {
        var assigned = new Assigned(Known.All);
        var problems = new List<string>();
        var unset = new List<(string File, string Problem)>();
        var inserted = new HashSet<string>();
        foreach (ContentFile file in Content.All(".xml"))
        {
            var found = new List<string>();
            if (Element.Read(file, found) is { } root)
            {
                inserted.UnionWith(root.Inserted());
                var reader = new TemplateReader(found) { Unset = (place, type, member) => { if (assigned.Never(member)) unset.Add((file.Place, $"{place}: {type.Name}.{member.Info.Name} is not set")); } };
                if (Known.Find(root.Name, typeof(Asset)) is not null) reader.ReadAsset(root); else reader.ReadTree(root);
            }
            problems.AddRange(found);
        }
        // what is only a part of others may leave fields for them to set
        problems.AddRange(unset.Where(u => !inserted.Contains(u.File)).Select(u => u.Problem));
        return [.. problems.Distinct().Order(StringComparer.Ordinal)];
    }

    /// Finds the fields that code assigns somewhere. Any other field must be set by a template,
    /// unless it is nullable.
    private sealed class Assigned
    {
        private static readonly OpCode[] OneByte = new OpCode[256], TwoBytes = new OpCode[256];
        private readonly HashSet<(Module, int)> _members = [];
        private readonly NullabilityInfoContext _nullability = new();

        static Assigned()
        {
            foreach (FieldInfo field in typeof(OpCodes).GetFields())
            {
                var code = (OpCode)field.GetValue(null)!;
                (code.Size == 1 ? OneByte : TwoBytes)[code.Value & 0xFF] = code;
            }
        }

        public Assigned(Assembly[] assemblies)
        {
            const BindingFlags all = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
            foreach (Type type in assemblies.SelectMany(a => a.GetTypes()))
                foreach (MethodBase method in type.GetMethods(all).Concat<MethodBase>(type.GetConstructors(all)))
                    if (!method.Name.StartsWith("set_") && method.GetMethodBody()?.GetILAsByteArray() is { } code) Read(method, code);
        }

        private void Read(MethodBase method, byte[] code)
        {
            Type[]? ofType = method.DeclaringType!.IsGenericType ? method.DeclaringType.GetGenericArguments() : null;
            Type[]? ofMethod = method.IsGenericMethod ? method.GetGenericArguments() : null;
            for (int at = 0; at < code.Length;)
            {
                OpCode operation = code[at] == 0xFE ? TwoBytes[code[at + 1]] : OneByte[code[at]];
                at += operation.Size;
                bool mayAssignField = operation == OpCodes.Stfld || operation == OpCodes.Ldflda;
                bool isCall = operation == OpCodes.Call || operation == OpCodes.Callvirt;
                if (mayAssignField || isCall)
                {
                    MemberInfo member = method.Module.ResolveMember(BitConverter.ToInt32(code, at), ofType, ofMethod)!;
                    _members.Add((member.Module, member.MetadataToken));
                }
                at += operation.OperandType switch
                {
                    OperandType.InlineNone => 0,
                    OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                    OperandType.InlineVar => 2,
                    OperandType.InlineI8 or OperandType.InlineR => 8,
                    OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
                    _ => 4,
                };
            }
        }

        public bool Never(Member member)
        {
            if (member.Type.IsValueType) return false;
            if (member.Info is PropertyInfo property)
                return _nullability.Create(property).ReadState == NullabilityState.NotNull && IsUnassignedAutoProperty(property);
            return _nullability.Create((FieldInfo)member.Info).ReadState == NullabilityState.NotNull && !Has(member.Info);
        }

        private bool IsUnassignedAutoProperty(PropertyInfo property)
        {
            if (Has(property.SetMethod!)) return false;
            bool isAutomatic = property.GetMethod?.GetCustomAttribute<System.Runtime.CompilerServices.CompilerGeneratedAttribute>() is not null;
            if (!isAutomatic) return false;
            FieldInfo? backing = property.DeclaringType!.GetField($"<{property.Name}>k__BackingField", BindingFlags.Instance | BindingFlags.NonPublic);
            return backing is not null && !Has(backing);
        }

        private bool Has(MemberInfo member) => _members.Contains((member.Module, member.MetadataToken));
    }
}
